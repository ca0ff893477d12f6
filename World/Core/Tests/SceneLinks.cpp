#include <gmock/gmock.h>

#include "Engine/Entities/World.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/SceneLinks.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/HybridCullSystem.h"
#include "World/Core/HybridDestroySystem.h"
#include "World/Core/ISegmentVisibility.h"
#include "World/Core/NimbSceneObjectEntity.h"
#include "World/Core/RenderMaskProvider.h"

namespace Nimb::Game::Tests {
namespace {

using testing::ElementsAre;

class Building : public Component, public ISegmentVisibility {
public:
    void SetVisibility(bool isVisible) override { Calls.push_back(isVisible ? "show" : "hide"); }
    void SetNonCulVisibility(bool isVisible) override { Calls.push_back(isVisible ? "show rest" : "hide rest"); }

    std::vector<std::string> TakeCalls() { return std::exchange(Calls, {}); }
    std::vector<std::string> Calls;
};

class SceneLinks : public testing::Test {
protected:
    ~SceneLinks() override { FrameLoop::Shutdown(); }

    void Update() {
        _cull.Update();
        _destroy.Update();
        FrameLoop::Run(0.1f);
    }
    template <class... More>
    Entity Link(SceneObject& object) {
        const auto* archetype =
            _entities
                .CreateArchetype<RenderMember, HybridActiveComponent, Transform, NeedDestroyHybridComponent, More...>();
        const Entity entity =
            BuildEntity(_entities, archetype).SetRenderMember(_group, LOD::Basic).SetHybridActive(true).GetEntity();
        NimbSceneObjectEntity::AddComponent(object, _world, entity);
        return entity;
    }
    void SetLevel(LOD level) { _entities.SetComponent(_group, ActiveRenderGroup{level}); }

    RenderMaskProvider _masks;
    World _world{"World"};
    EntityManager& _entities = _world.Entities();
    HybridCullSystem& _cull = _world.CreateSystem<HybridCullSystem>(_masks);
    HybridDestroySystem& _destroy = _world.CreateSystem<HybridDestroySystem>();
    Entity _group = _entities.CreateEntity(ActiveRenderGroup{LOD::Basic});
};

TEST_F(SceneLinks, ObjectsShowAtTheLevelsOfTheirEntities) {
    SceneObject& ground = SceneObject::Create("Ground");
    Link(ground);
    Update();
    EXPECT_TRUE(ground.IsActiveSelf());
    SetLevel(LOD::Detailed);
    Update();
    EXPECT_FALSE(ground.IsActiveSelf());
}

TEST_F(SceneLinks, BuildingsHearOnlyOfChanges) {
    auto& building = SceneObject::Create<Building>("Building");
    const Entity entity = Link<RenderElementComponent>(building.Owner());
    _entities.SetComponent(entity, RenderElementComponent{ElementMask::Building});
    Update();
    EXPECT_THAT(building.TakeCalls(), ElementsAre("show rest"));
    SetLevel(LOD::Culled);
    Update();
    Update();
    EXPECT_THAT(building.TakeCalls(), ElementsAre("hide"));
    SetLevel(LOD::Basic);
    _masks.ElementMask = ElementMask::Road;
    Update();
    EXPECT_THAT(building.TakeCalls(), ElementsAre("hide rest"));
}

TEST_F(SceneLinks, ObjectsGoWithTheirEntities) {
    const Handle<SceneObject> object = SceneObject::Create("Villager");
    const Entity entity = Link(*object);
    Update();
    _entities.DestroyEntity(entity);
    Update();
    EXPECT_FALSE(object);
    EXPECT_FALSE(_entities.Exists(entity));
}

TEST_F(SceneLinks, EntitiesGoWithTheirObjects) {
    SceneObject& hidden = SceneObject::Create("Hidden");
    hidden.SetActive(false);
    for (SceneObject* object :
         {&SceneObject::Create("Villager"), &SceneObject::Create("Child", &hidden.GetTransform())}) {
        SCOPED_TRACE(object->Name);
        const Entity entity = Link(*object);
        Update();
        DestroyImmediate(object);
        EXPECT_FALSE(_entities.Exists(entity));
        Update();
    }
}

TEST_F(SceneLinks, ObjectsGoWithTheWorld) {
    const Handle<SceneObject> object = SceneObject::Create("Villager");
    Link(*object);
    Update();
    _world.Dispose();
    FrameLoop::Run(0.1f);
    EXPECT_FALSE(object);
}

TEST_F(SceneLinks, ObjectsOfOthersAreOnlySwitchedOff) {
    SceneObject& object = SceneObject::Create("Pooled");
    const Entity entity = _entities.CreateEntity(_entities.CreateArchetype<Transform, NeedDisableHybridComponent>());
    _entities.SetObject<Transform>(entity, object.GetTransform());
    Update();
    _entities.DestroyEntity(entity);
    Update();
    EXPECT_FALSE(object.IsActiveSelf());
    EXPECT_FALSE(_entities.Exists(entity));
}

}
}
