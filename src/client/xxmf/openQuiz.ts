import { ask } from '../core/calls';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { present } from '../core/util/present';
import { XxmfPlace } from '../places';
import { questionsParam } from './params';

/** The user stays where they are when there are no questions to be had. */
export async function openQuiz(): Promise<void> {
  const found = await ask(MyRPC.user().getChoiceQuestions().then(present), { wait: true, canBeTakenBack: true });
  if (!found?.value.length) return;
  clientFactory.putParam(questionsParam, found.value);
  clientFactory.placeController.goTo(new XxmfPlace('SetupXxmfQuestionsView'));
}
