#include <gmock/gmock.h>

#include "Features/PipoControl/Residents/UIVillagerTalkBubble.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;

class ResidentsOfTheGame : public WholeGameTest {
protected:
    template <class T>
    static T& Get() {
        return Scenes::Active().GetContainer().Resolve<T>();
    }
    // Whoever speaks.
    static bool IsTalking() { return Get<Framework::PopupStack>().Count() > 0; }
    static bool ReadToTheEnd() {
        return StepUntil([] {
            SyntheticInput::Tap({200, 300});
            Rest();
            return !IsTalking();
        });
    }
};

TEST_F(ResidentsOfTheGame, TellSomethingToWhoeverTapsTheirBubble) {
    Login();
    const Task<SceneObject*> bubble = Get<Framework::SceneObjectResolverRegistry>().GetAsync("VillagerTalkBubble.0");
    ASSERT_TRUE(StepUntil([&] { return bubble.IsCompleted(); }));
    std::vector<PlayEventType> events;
    const Subscription listening = Get<Framework::GlobalEventBus>().OnPlayEvent.Subscribe(
        [&](PlayEventType event, const auto&) { events.push_back(event); });
    auto& talk = *bubble.GetResult()->GetComponent<UIVillagerTalkBubble>();
    talk.HandleOnClick();
    talk.HandleOnClick();
    ASSERT_TRUE(StepUntil(&IsTalking));
    ASSERT_TRUE(ReadToTheEnd());
    EXPECT_EQ(1, std::ranges::count(events, PlayEventType::Home_TalkToStreetPipoCount)) << "Two taps are one.";
    EXPECT_EQ("", FindLeftovers(Scenes::Active().GetContainer()));
}

}
