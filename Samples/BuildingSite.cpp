/*
 * Sets up a ground, three houses in a row with construction boxes around them, and a fourth house
 * with a robot. BuildSites makes the object that carries both Blocks and BuildingSites; OnStart
 * then adds the houses through Blocks and starts the animations. The light and the camera are
 * added last.
 */
#include "Base/Records/StructureModel.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Rendering/Quality.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Samples/Blocks.h"
#include "Samples/Village/VillageServices.h"
#include "World/Buildings/ConstructionBoxAnimator.h"
#include "World/Buildings/EarthRestoreCenterConstructionBoxBehaviour.h"

// The story of a building site: at work, finished and still wrapped, and uncovered. Behind it the clean robot looks
// after a home.
namespace Nimb::Samples {

using namespace Game;

namespace {

void AddHouse(Blocks& blocks, Vector3 place) {
    Transform* parent = &SceneObject::Create("House", &blocks.GetTransform()).GetTransform();
    parent->SetLocalPosition(place);
    // The place is left at zero, so the walls stand on the middle of the house's own origin, and
    // the roof below starts at their height of 9.
    blocks.Add("Walls", parent, {}, {19, 9, 8}, {0.96f, 0.85f, 0.74f});
    blocks.Add("Roof", parent, {0, 9, 0}, {20.5f, 2.5f, 9.5f}, {0.85f, 0.38f, 0.33f});
    // The walls end at z = 4. The door spans 3.95 to 4.25, so it stands out and does not flicker
    // against the wall.
    blocks.Add("Door", parent, {0, 0, 4.1f}, {2.6f, 4, 0.3f}, {0.42f, 0.32f, 0.28f});
}

class BuildingSites : public Component {
public:
    // Finds Blocks on its own object, so that component has to be added there too.
    void OnStart() override {
        const auto& boxes = *AssetCatalog::Instance().Load<ConstructionBoxCatalog>("ConstructionBoxCatalog");
        // The animator that AddSite returns is left alone here, while the next two are sent on to
        // later stages.
        AddSite(boxes, {34, 0, 0});
        AddSite(boxes, {0, 0, 0}).PlayComplete();
        AddSite(boxes, {-34, 0, 0}).PlayActivate();
        AddRobot(boxes, {-14, 0, -36});
    }

private:
    ConstructionBoxAnimator& AddSite(const ConstructionBoxCatalog& boxes, Vector3 place) {
        AddHouse(*GetComponent<Blocks>(), place);
        SceneObject& box = Templates::Instantiate(*boxes.ConstructionBoxTemplate, &GetTransform());
        box.GetTransform().SetLocalPosition(place);
        auto& animator = *box.GetComponent<ConstructionBoxAnimator>();
        animator.SetSize({2, 1});
        return animator;
    }

    void AddRobot(const ConstructionBoxCatalog& boxes, Vector3 place) {
        AddHouse(*GetComponent<Blocks>(), place);
        const SceneObject& home = SceneObject::Create("Home", &GetTransform());
        // Comes to (-26, 0, -42), to one side of the robot's house and further back.
        home.GetTransform().SetLocalPosition(place - Vector3{12, 0, 6});
        SceneObject& box = Templates::Instantiate(*boxes.EarthRestoreCenterConstructionBoxTemplate, &GetTransform());
        auto& robot = *box.GetComponent<EarthRestoreCenterConstructionBoxBehaviour>();
        constexpr int doubledRoofHeight = 14;
        robot.SetTarget(home, StructureModel({BlockNode(BlockKey(1), BlockCoord3(0, 0, doubledRoofHeight))}), {2, 1});
        robot.PlayLongTakeFromStartingAsync();
    }
};

void AddView() {
    auto& sun = SceneObject::Create<Light>("Sun");
    sun.Shadows = LightShadows::Soft;
    sun.GetTransform().SetEulerAngles({48, 232, 0});
    Camera& camera = SceneObject::Create<Camera>("Camera");
    camera.ClearFlags = CameraClearFlags::SolidColor;
    camera.BackgroundColor = {0.71f, 0.87f, 0.95f};
    camera.FieldOfView = 30;
    const Quaternion turn = Quaternion::Euler(28, 197, 0);
    // Steps back 112 along the line of sight from (0, 7, 0), so that point stays in the middle of
    // the picture whatever the turn is.
    camera.GetTransform().SetPositionAndRotation(Vector3(0, 7, 0) - turn * Vector3(0, 0, 112), turn);
}

void BuildSites(Scene& scene) {
    // Without the art there are no box templates to load, so the scene is left as it is.
    if (!HasArt(scene)) return;
    Quality().ShadowDistance = 250;
    auto& blocks = SceneObject::Create<Blocks>("Sites");
    // The base lies at -1 and the slab is 1 thick, so its top is at 0, where the houses stand.
    blocks.Add("Ground", &blocks.GetTransform(), {0, -1, 0}, {600, 1, 600}, {0.62f, 0.82f, 0.5f});
    blocks.Owner().AddComponent<BuildingSites>();
    AddView();
}

const RegisterScene registeredBuildingSite("building-site", BuildSites);

}

}
