/*
 * Runs the installed world in whole frames and checks when its system groups update. Each Worker
 * writes the name of its group to a shared Journal, and a subscription to the Tweens step adds
 * "camera", so the lines show the order within a frame.
 */
#include "World/Core/RoamingWorld.h"

#include <gmock/gmock.h>

#include "Base/Geometry/FrustumPlanes.h"
#include "Engine/Entities/SystemGroup.h"
#include "Engine/Entities/World.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "World/Core/WorldHelper.h"

namespace Nimb::Game::Tests {
namespace {

using testing::ElementsAre;

struct Journal : Object {
    std::vector<std::string> Lines;
};

template <class Group>
class Worker : public ComponentSystem {
public:
    using UpdateInGroup = Types<Group>;
    explicit Worker(Journal& journal) : _journal(journal) {}

protected:
    void OnUpdate() override { _journal.Lines.push_back(TypeName<Group>()); }

private:
    Journal& _journal;
};
using Workers =
    Types<Worker<PresentationSystemGroup>, Worker<SimulationSystemGroup>, Worker<InitializationSystemGroup>>;

class RoamingWorldFrame : public testing::Test {
protected:
    RoamingWorldFrame() {
        // Has to be bound before the start, when the eager RenderGroupCullSystem resolves it.
        _container.BindSingle<FrustumFrameBuffer>();
        _container.BindSingle(_journal);
        RoamingWorld::InstallBindings(_container);
        _container.Start();
        WorldHelper::AddSystemsToRootLevelSystemGroups(GetWorld(), _container, Workers());
    }
    ~RoamingWorldFrame() override { FrameLoop::Shutdown(); }

    std::vector<std::string> RunFrame() {
        _journal.Lines.clear();
        FrameLoop::Run(0.1f);
        return _journal.Lines;
    }
    World& GetWorld() { return _container.Resolve<World>("WorldRoaming"); }

    Journal _journal;
    Container _container;
    // Declared last and so destroyed first, before the journal that its callback writes to.
    Subscription _camera =
        FrameLoop::On(FrameLoop::Step::Tweens).Subscribe([this] { _journal.Lines.push_back("camera"); });
};

TEST_F(RoamingWorldFrame, RunsAroundTheCamera) {
    RunFrame();
    // Workers lists the groups the other way round, so this order comes from the groups and not
    // from when the workers were added.
    EXPECT_THAT(RunFrame(),
                ElementsAre("InitializationSystemGroup", "SimulationSystemGroup", "camera", "PresentationSystemGroup"));
    WorldHelper::RemoveSystemsFromRootLevelSystemGroups(GetWorld(), Workers());
    // The camera line does not come from the world and therefore remains.
    EXPECT_THAT(RunFrame(), ElementsAre("camera"));
}

TEST_F(RoamingWorldFrame, RestsWhileItsObjectIsInactiveAndEndsWithIt) {
    RunFrame();
    SceneObject& root = _container.Resolve<Transform>("WorldRoaming").Owner();
    root.SetActive(false);
    EXPECT_THAT(RunFrame(), ElementsAre("camera"));
    root.SetActive(true);
    // Three groups and the camera: the world resumes with its workers still in place.
    EXPECT_EQ(RunFrame().size(), 4);
    DestroyImmediate(&root);
    // The container can still resolve the World object, but its content ended with the root.
    EXPECT_FALSE(GetWorld().IsCreated());
}

}
}
