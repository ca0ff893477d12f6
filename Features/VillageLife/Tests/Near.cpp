/*
 * Checks which of the things around the player the manager chooses for interaction, and what it
 * tells their listeners. Things are added through Add, then Look runs frames and ticks the
 * manager, which compares distance, direction and walls. A thing in sight hears of an approach,
 * and the one chosen also hears that it is meant. The tests also cover bans, things that vanish,
 * sitting, and rounds that take several frames.
 */
#include <gmock/gmock.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/VillageLife/Near/VillageInteractionConfig.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"

namespace Nimb::Game {

namespace {

using testing::ElementsAre;
using enum VillageInteractionObjectType;

// Writes down what it hears.
struct Somebody : Component, IVillageInteractableObject, IVillageInteractionObjectStateChangeListener {
    void OnInteraction(PipoCharacterController&) override {}
    bool IsEnableInteraction() const override { return IsReady; }
    // Written down before the callback runs, so the call is on record even if the callback
    // unregisters this very thing.
    void HandleApproach() override {
        Heard.push_back("approach");
        if (OnApproach) OnApproach();
    }
    void HandleLeave() override { Heard.push_back("leave"); }
    void HandleBecameInteractable() override { Heard.push_back("meant"); }
    void HandleBecameNotInteractable() override { Heard.push_back("not meant"); }

    bool IsReady = true;
    std::function<void()> OnApproach;
    std::vector<std::string> Heard;
};

// The player stands at the origin and looks ahead.
class ThingsNearThePlayer : public testing::Test {
protected:
    // The members are built before this body runs, so the manager already exists when the
    // character is announced.
    ThingsNearThePlayer() { events.OnCreateControllingCharacter(SceneObject::Create("Pipo")); }
    ~ThingsNearThePlayer() override { FrameLoop::Shutdown(); }

    Somebody& Add(Vector3 position) {
        auto& somebody = SceneObject::Create<Somebody>("Somebody");
        somebody.Owner().AddComponent<BoxCollider>().SetCenter(Vector3::Up);
        somebody.GetTransform().SetPosition(position);
        // The same component serves as the thing to interact with and as its listener, so one list
        // holds all that the manager tells.
        manager.RegisterObject(VillagerPerkPipo, somebody.Owner(), &somebody, &somebody);
        return somebody;
    }
    // Each look is a frame of a quarter of a second and then a tick, so Look(2) covers half a
    // second.
    void Look(int frames = 1) {
        while (frames-- > 0) {
            FrameLoop::Run(0.25f);
            manager.Tick();
        }
    }

    VillageInteractionConfig config;
    PipoControlModeEventBus events;
    VillageInteractionObjectManager manager{config, events};
};

}

TEST_F(ThingsNearThePlayer, AreSeenAndMeantByDistanceAndDirection) {
    struct Case {
        const char* Name;
        Vector3 Position;
        std::vector<std::string> Heard;
    };
    // Distance alone decides the approach, while being meant also takes the right direction. The
    // thing at the side is about 11.3 away, close to the one ahead, but 45 degrees off. At 30
    // straight ahead a thing is seen but too far to be meant, and at 51 it is not even seen.
    for (const Case& at : {Case{"ahead", {0, 0, 10}, {"approach", "meant"}}, Case{"behind", {0, 0, -10}, {"approach"}},
                           Case{"at the side", {8, 0, 8}, {"approach"}}, Case{"far", {0, 0, 30}, {"approach"}},
                           Case{"out of sight", {0, 0, 51}, {}}}) {
        Somebody& somebody = Add(at.Position);
        Look();
        EXPECT_EQ(at.Heard, somebody.Heard) << at.Name;
        manager.UnregisterObject(somebody.Owner());
        EXPECT_FALSE(manager.GetInteractableObject());
        DestroyImmediate(&somebody.Owner());
    }
}

TEST_F(ThingsNearThePlayer, AreNotSeenThroughWallsAndTheNearestIsMeant) {
    // Both are in front; the nearer one is about 6.1 away and the other 10.
    Somebody &far = Add({0, 0, 10}), &near = Add({1, 0, 6});
    Look();
    EXPECT_EQ(&near.Owner(), manager.GetInteractableObject());
    auto& wall = SceneObject::Create<BoxCollider>("Wall");
    wall.SetSize({20, 20, 0.5f});
    // Stands between the two, so only the farther one is lost from sight.
    wall.GetTransform().SetPosition({0, 0, 8});
    Look(2);
    EXPECT_THAT(far.Heard, ElementsAre("approach", "leave"));
    // The ban takes effect at once: the listener has heard of it before the next look.
    manager.SetForceDisableInteraction(true);
    EXPECT_THAT(near.Heard, ElementsAre("approach", "meant", "leave", "not meant"));
    manager.SetForceDisableInteraction(false);
    Look(2);
    EXPECT_EQ(&near.Owner(), manager.GetInteractableObject());
}

// The two bans are kept apart. Either is enough to forbid interaction, and lifting one must not
// lift the other.
TEST_F(ThingsNearThePlayer, StayForbiddenByAGameWhateverElseHidesThem) {
    Somebody& somebody = Add({0, 0, 5});
    Look();
    manager.SetAllowed(false);
    EXPECT_THAT(somebody.Heard, ElementsAre("approach", "meant", "leave", "not meant"));
    for (const bool isHidden : {true, false}) {
        manager.SetForceDisableInteraction(isHidden);
        Look(2);
        EXPECT_FALSE(manager.GetInteractableObject());
    }
    manager.SetForceDisableInteraction(true);
    manager.SetAllowed(true);
    Look(2);
    EXPECT_FALSE(manager.GetInteractableObject());
    manager.SetForceDisableInteraction(false);
    Look(2);
    EXPECT_EQ(&somebody.Owner(), manager.GetInteractableObject());
}

TEST_F(ThingsNearThePlayer, MayGoWhileTheyAreToldOrWithoutAWord) {
    Somebody &shy = Add({0, 0, 5}), &other = Add({0, 0, 9});
    // The first thing removes both from within the manager's own round. The second must then hear
    // nothing, although it was registered when the round began.
    shy.OnApproach = [&] { manager.UnregisterObject(other.Owner()), manager.UnregisterObject(shy.Owner()); };
    Look();
    EXPECT_FALSE(manager.GetInteractableObject());
    EXPECT_TRUE(other.Heard.empty());
    Somebody& gone = Add({0, 0, 5});
    Look();
    EXPECT_EQ(&gone.Owner(), manager.GetInteractableObject());
    // Destroyed without being unregistered. It must cease to be the chosen one at once, and later
    // looks clear it from the register.
    DestroyImmediate(&gone.Owner());
    EXPECT_FALSE(manager.GetInteractableObject());
    Look(2);
    EXPECT_TRUE(manager.GetRegisteredObjects(VillagerPerkPipo).empty());
}

TEST_F(ThingsNearThePlayer, TellWhetherTheyCanBeUsedJustNow) {
    std::vector<bool> states;
    // Declared after the list it writes to, so the subscription ends before the list is gone.
    const Subscription listening = manager.OnInteractableObjectEnableStateChanged.Subscribe(
        [&](SceneObject*, bool isEnabled) { states.push_back(isEnabled); });
    Somebody& somebody = Add({0, 0, 5});
    Look();
    somebody.IsReady = false;
    Look(2);
    somebody.IsReady = true;
    Look(2);
    // The first false means that nobody is meant, the first true comes with the thing ahead, and
    // the last two follow IsReady.
    EXPECT_THAT(states, ElementsAre(false, true, false, true)) << "Nobody is meant before the first look.";
}

TEST_F(ThingsNearThePlayer, StayMeantWhileHeSitsOnThem) {
    // By direction alone the thing ahead would win, since the bench is behind him. Sitting keeps
    // the bench chosen until the forced animation ends.
    Somebody &bench = Add({0, 0, -1}), &ahead = Add({0, 0, 3});
    events.OnInteractionBlockEnterEvent(bench.Owner());
    events.OnSetForceAnimation(true);
    Look(2);
    EXPECT_EQ(&bench.Owner(), manager.GetInteractableObject());
    events.OnSetForceAnimation(false);
    Look(2);
    EXPECT_EQ(&ahead.Owner(), manager.GetInteractableObject());
}

TEST_F(ThingsNearThePlayer, AreLookedAtOverSeveralFramesWhenThereAreMany) {
    config.RaycastMaxCount = 20;
    config.IntervalTime = 10;
    // With 20 rays a frame, 45 things take three looks: 20, 20 and 5. Nothing is chosen until the
    // round is complete.
    for (int i = 0; i < 45; ++i) Add({static_cast<float>(i - 22), 0, 12});
    Look(2);
    EXPECT_FALSE(manager.GetInteractableObject());
    Look();
    EXPECT_TRUE(manager.GetInteractableObject());
}

}
