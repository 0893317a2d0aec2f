/*
 * Plays small recipes written inside the tests and checks what happens around their steps: the
 * party and the ribbon for a friend's finished order, the welcome, the rhythm of the prompts, and
 * the state machine. Order and Orders take the place of the game's special orders; a test puts
 * them into CoreServices before Play, so that the recipe finds them, and sets their flags to
 * choose a case.
 */
#include "tests/support/KitchenTest.h"

#include "core/singletons/CoreServices.h"
#include "engine/audio/AudioSystem.h"
#include "engine/base/Probes.h"
#include "engine/data/Template.h"
#include "recipes/items/Context.h"
#include "recipes/items/State.h"
#include "recipes/run/ISpecialOrders.h"

using namespace Engine;

namespace {

// A friend who wanted this dish, and nothing else.
class Order : public Object, public ISpecialOrder {
public:
    const std::string& Friend() const override { return m_Friend; }
    const std::string& RewardName() const override { return m_Reward; }
    int CountRequests() const override { return 1; }
    bool IsCompleted() const override { return m_IsCompleted; }
    void UpdateRequestAccomplishment() override {}
    bool IsAllRequestsAccomplished() const override { return true; }
    bool HasRequestsAccomplishable(const RecipeStep&) const override { return m_HasHint; }
    bool IsPastRequestsAccomplished(const RecipeStep&) const override { return true; }

    std::string m_Friend = "Amvelle", m_Reward = "Flag";
    bool m_IsCompleted = false, m_HasHint = false;
};

// Holds its one order by value and hands out a pointer to it, which is good as long as Orders
// lives. Once CompleteOrder has set the flag, no incomplete order is found any more.
class Orders : public Object, public ISpecialOrders {
public:
    ISpecialOrder* FindFirstIncompleteSpecialOrder() override { return m_Order.m_IsCompleted ? nullptr : &m_Order; }
    ISpecialOrder* FindFirstIncompleteSpecialOrder(std::string_view) override { return nullptr; }
    void CompleteOrder(ISpecialOrder&) override { m_Order.m_IsCompleted = true; }
    bool IsFruitKabobCuttingStep() const override { return false; }
    void Show() override {}
    void Hide() override {}
    void UpdateRequests(ISpecialOrder&) override {}
    void UnloadSpecialOrderPanel() override {}
    Order m_Order;
};

using CelebrationTest = KitchenTest;

TEST_F(CelebrationTest, AFriendGetsConfettiThenTheRibbon) {
    const auto orders = std::make_shared<Orders>();
    CoreServices::Set<ISpecialOrders>(orders);
    const char* steps = "<Cook stepNickName='One'/><TavrinPayoff><components><component name='Bowl' "
                        "tag='SceneItem'/></components></TavrinPayoff>"
                        "<Cook stepNickName='Last'/>";
    const char* dish = "<Component name='Bowl' templateName='Thing' type='BOWL'/>";
    Play(dish, steps);
    EXPECT_EQ(Finish(), "One.starts One.closed Last.starts gone") << "without a finished order there is none";
    Manager().ExitRecipe(true);
    Settle();
    Manager().Dispose();

    Play(dish, steps);
    // Set while the first step still runs, this turns the payoff that was skipped in the first
    // round into the party.
    Manager().SetCompletedSpecialOrder(true);
    Screen().Finish();
    Settle();
    EXPECT_EQ(Top(), "PARTY");
    EXPECT_EQ(Find("Bowl")->GetTransform().GetPosition(), Vector3(30, 40, 5));
    EXPECT_TRUE(orders->m_Order.m_IsCompleted);
    EXPECT_FALSE(Scenes::FindObject("Next")) << "nobody can leave before the ribbon";
    Flow().TriggerAction("PAUSE"); // the ribbon is due while another popup shows
    StepSeconds(3.0f);
    EXPECT_EQ(Top(), "PAUSE");
    Flow().TriggerAction("CLOSE");
    Settle();
    EXPECT_EQ(Top(), "RIBBON_POPUP");
    EXPECT_EQ(Told("ORDER_RIBBON_POPUP"), Value(true));
    // Empties the log, so that the last check sees only what closing the ribbon brings about.
    Take();
    Flow().TriggerAction("CLOSE");
    Settle();
    EXPECT_EQ(Take(), "Last.starts");
}

TEST_F(CelebrationTest, AHintThatNobodyDrewDoesntSwallowTheWelcome) {
    const auto orders = std::make_shared<Orders>();
    orders->m_Order.m_HasHint = true;
    CoreServices::Set<ISpecialOrders>(orders);
    Play("", "<Cook><VoiceOvers><IntroVoiceOver><VoiceOver path='Hello' "
             "force='true'/></IntroVoiceOver></VoiceOvers></Cook>");
    bool isHeard = false;
    Manager().Dispose();
    Flow().TriggerAction("GO_TO_MAIN_MENU");
    Settle();
    Manager().LoadRecipe("Test");
    for (int frame = 0; frame < 60; ++frame) {
        Step();
        // The probe tells only the voice of the moment, so it is read after each frame, and one
        // hit is enough.
        isHeard |= Probes::Read("voice") == "Hello";
    }
    EXPECT_TRUE(isHeard);
}

TEST_F(CelebrationTest, PromptsComeAfterSilenceAndEverySecondOneIsNext) {
    SpeakEnglish();
    m_Loop.Add(std::make_unique<AudioSystem>(AudioSystem::Pace::Frames));
    Play("", "<Cook><VoiceOvers><PromptVoiceOver key='Stir' promptTime='4' firstPromptTime='1'><VoiceOver "
             "path='Recipes_Prompt_Mix'/>"
             "</PromptVoiceOver></VoiceOvers></Cook>");
    Screen().ShowNextButton();
    std::string heard, present;
    int silent = 0;
    for (int frame = 0; frame < 1500; ++frame) {
        Step();
        const std::string voice = Probes::Read("voice");
        if (voice.empty()) ++silent;
        // Counts a voice only at its first frame after silence, and rounds the silent frames to
        // seconds at 60 a second: 230 frames give (230 + 30) / 60 = 4. The exchange starts the
        // next count at 0.
        if (!voice.empty() && present.empty())
            heard += Text::Format("{0} {1}, ", (std::exchange(silent, 0) + 30) / 60, voice);
        present = voice;
    }
    // 87 characters reach into the fourth prompt, enough to see the two voices take turns after
    // pauses of 1, 4, 4 and 4 seconds.
    EXPECT_EQ(heard.substr(0, 87),
              "1 Recipes_Prompt_Mix, 4 Recipes_Common_NextButton, 4 Recipes_Prompt_Mix, 4 Recipes_Comm");
}

TEST_F(CelebrationTest, AnyWordingOfAPromptBringsTheLongerPause) {
    Play("", "<Cook><VoiceOvers><PromptVoiceOver key='Stir' promptTime='18' firstPromptTime='6'><VoiceOver path='A'/>"
             "<VoiceOver path='B'/><VoiceOver path='C'/></PromptVoiceOver></VoiceOvers></Cook>");
    // Ten rounds, since the test doesn't fix which of the three wordings is played. Setting the
    // key again brings back the first pause of 6, and playing the prompt moves on to 18.
    for (int i = 0; i < 10; ++i) {
        Screen().GetStep()->SetCurrentPromptKey("Stir");
        EXPECT_EQ(Screen().GetStep()->CurrentPromptTime(), 6.0f);
        Screen().PlayPromptVO("Stir");
        EXPECT_EQ(Screen().GetStep()->CurrentPromptTime(), 18.0f);
    }
}

TEST_F(CelebrationTest, AStateCanFollowItself) {
    WriteContent("Templates/Machine.template", R"(<Object name="Machine"><Context states="A, B"/>
        <Object name="A"><State stateId="A" nextStateID="A"/></Object><Object name="B"><State stateId="B" nextStateID="C"/></Object></Object>)");
    Context& machine = *Resources::Load<Template>("Templates/Machine")->Make().GetComponent<Context>();
    machine.SetCurrentState("A");
    State& a = *machine.CurrentState();
    struct Ear : Object {
        void Hear() { ++ends; }
        int ends = 0;
    } ear;
    // The state ends twice below, yet the listener is called only for the first end.
    a.OnStateDone = {&ear, &Ear::Hear};
    for (int i = 0; i < 2; ++i) {
        a.SetDone(true);
        Step();
        EXPECT_TRUE(machine.CurrentState() == &a && a.IsRunning() && !a.IsDone());
    }
    EXPECT_EQ(ear.ends, 1);
    machine.SetCurrentState("B");
    EXPECT_EQ(machine.PreviousStateId(), "A");
    // B leads to C, which isn't among the context's states, so after its end there is no current
    // state.
    machine.CurrentState()->SetDone(true);
    Step(3);
    EXPECT_FALSE(machine.CurrentState());
}

} // namespace
