/*
 * Runs taps through the installed bindings and records which chains are asked, in which order. The
 * fixture adds recording handlers to the chains, and such a handler takes the tap only if its name
 * equals _taker. Further tests cover changes to a chain while it is being called and a trigger
 * component in a scene.
 */
#include <gmock/gmock.h>

#include "Engine/Core/Log.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/RoamingSystems.h"
#include "World/Taps/TapEventInvoker.h"
#include "World/Taps/TapTriggerBehaviours.h"

namespace Nimb::Game::Tests {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Taps : public testing::Test {
protected:
    Taps() {
        _container.BindSingle(_world).WithId("WorldRoaming");
        _container.BindSingle(_world.Entities()).WithId("WorldRoaming");
        TapInstaller::InstallBindings(_container);
        Hear<CustomTapHandlerChain>("custom");
        Hear<PipoTapHandlerChain>("pipo");
        Hear<SegmentTapHandlerChain>("segment");
        Hear<SiteTapHandlerChain>("site");
        Hear<CellTapHandlerChain>("cell");
        Hear<EmptySpaceTapHandlerChain>("empty");
        Hear<AfterTapHandlerChain>("after");
    }
    ~Taps() override { FrameLoop::Shutdown(); }

    template <class Chain>
    void Hear(const char* name) {
        _container.Resolve<Chain>().Add(_key, 0, [this, name](const auto&) {
            _heard.push_back(name);
            return _taker == name;
        });
    }
    // From above onto a site with a building.
    std::vector<std::string> Tap(std::string taker) {
        _taker = std::move(taker);
        _heard.clear();
        // Straight down at x = 1, z = 1, which lies within the 9 by 9 site and the building on it.
        _container.Resolve<TapDispatcher>().Tap({{1, 50, 1}, {0, -1, 0}});
        return _heard;
    }
    void AddSite() {
        const Entity site = _world.Entities().CreateEntity(RaycastTargetComponent::CreateSite2D({}));
        _world.Entities().AddComponent(site, Collider2DComponent(XZ(0, 0), XZ(9, 9)));
    }
    void AddBuilding() {
        const Entity building = _world.Entities().CreateEntity(RaycastTargetComponent::CreateSegment3D({}));
        _world.Entities().AddComponent(building, Collider3DComponent{{0, 0, 0}, {9, 9, 9}});
    }

    World _world{"World"};
    Container _container;
    Object _key;
    std::string _taker;
    std::vector<std::string> _heard;
};

TEST_F(Taps, GoToOneAfterTheOtherUntilSomebodyTakesThem) {
    AddSite();
    EXPECT_THAT(Tap("nobody"), ElementsAre("custom", "site", "cell", "empty", "after"));
    EXPECT_THAT(Tap("site"), ElementsAre("custom", "site", "after"));
    EXPECT_THAT(Tap("custom"), ElementsAre("custom", "after"));
    AddBuilding();
    // The segment handler refuses, yet TapIn3D answers true, so site, cell and empty are not
    // asked.
    EXPECT_THAT(Tap("nobody"), ElementsAre("custom", "segment", "after")) << "a building hides what is behind it";
}

TEST_F(Taps, ReachWhatIsBehindBlockedThings) {
    AddSite();
    AddBuilding();
    auto& mask = _container.Resolve<TapEventMaskProvider>();
    mask.SetBlock(RaycastMask::Segment3D | RaycastMask::Segment2D);
    // Segment3D now counts 2 blocks, and the release below brings it to 1, so it must stay blocked
    // and the ray reach the site.
    mask.SetBlock(RaycastTargetType::Segment3D);
    mask.UnsetBlock(RaycastTargetType::Segment3D);
    EXPECT_THAT(Tap("site"), ElementsAre("custom", "site", "after"));
    // The count falls to 0 and the building stops the ray again; the site is not asked, though it
    // would take the tap.
    mask.UnsetBlock(RaycastMask::Segment3D | RaycastMask::Segment2D);
    EXPECT_THAT(Tap("site"), ElementsAre("custom", "segment", "after"));
}

TEST(PriorityCallbackChain, GoesOnWhileItsListChanges) {
    PriorityCallbackChain<int> chain;
    const Object late, early, failing;
    std::vector<std::string> calls, log;
    const Log::Listener listener([&log](const LogLine& line) { log.push_back(line.Text); });
    chain.Add(late, 10, [&](int) { return calls.push_back("late"), true; });
    chain.Add(failing, 1, [](int) -> bool { throw InvalidOperationException("No use"); });
    chain.Add(early, -5, [&](int) {
        calls.push_back("early");
        // Invoke walks a copy of the list, whose shared entry keeps this callback alive after
        // Remove. The new entry is not in that copy, so its turn comes in the second round.
        chain.Remove(early);
        chain.Add(early, 2, [&](int) { return calls.push_back("new"), false; });
        return false;
    });
    EXPECT_TRUE(chain.Invoke(0));
    EXPECT_THAT(calls, ElementsAre("early", "late"));
    calls.clear();
    chain.Invoke(0);
    EXPECT_THAT(calls, ElementsAre("new", "late"));
    chain.Remove(early);
    chain.Remove(early);
    // The failing callback logs once per round and counts as a refusal. The second Remove finds no
    // entry left for the key and logs the third line.
    EXPECT_THAT(log, ElementsAre(HasSubstr("No use"), HasSubstr("No use"), HasSubstr("콜백이 없습니다")));
}

class SiteListener : public Component, public ISiteTapHandler {
public:
    bool HandleTap(const RaycastHit&) override { return ++TapCount, true; }
    int TapCount = 0;
};

TEST_F(Taps, ReachHandlersOfTheSceneWhileTheyAreEnabled) {
    AddSite();
    auto& listener = SceneObject::Create<SiteListener>("Listener");
    // Keeps the trigger from being enabled before Initialize has given it its handler.
    listener.Owner().SetActive(false);
    auto& trigger = InstantiateComponent2<SiteTapTriggerBehaviour>(_container, listener.Owner());
    trigger.Initialize(listener);
    Tap("nobody");
    EXPECT_EQ(listener.TapCount, 0);
    listener.Owner().SetActive(true);
    // The fixture's own site handler has the same priority 0 and is asked first as the elder; it
    // refuses, and the tap reaches the listener.
    Tap("nobody");
    EXPECT_EQ(listener.TapCount, 1);
}

}
}
