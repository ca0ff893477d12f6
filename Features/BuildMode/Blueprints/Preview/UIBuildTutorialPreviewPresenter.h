#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Material.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Game {

class BuildingViewCameraController;
class BuildModeMaterials;
class StructureMeshCombiner;

// While it is enabled, what is still missing stands there as a ghost, and the camera goes round the building.
class UIBuildTutorialPreviewPresenter : public Component {
public:
    void SetCameraRotation(bool active) { _disableRotation = !active; }
    // For as long as a button is held.
    void PushForward() { _rps = _forwardRps; }
    void PushBackward() { _rps = _backwardRps; }
    void Release() { _rps = _defaultRps; }

    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<UIBuildTutorialPreviewPresenter>& record);

private:
    SceneObject& CreatePreviewSceneObject() const;
    void DestroyPreviewModel();

    // Turns in a second.
    float _defaultRps = 0.05f, _forwardRps = 0.15f, _backwardRps = -0.15f;
    float _rps = 0;
    bool _disableRotation = false;
    StructureMeshCombiner* _combiner = nullptr;
    const BuildModeMaterials* _materials = nullptr;
    BuildTutorialProgress* _buildTutorialProgress = nullptr;
    const IStructureRootProvider* _structureRootProvider = nullptr;
    BuildModeFlagCollection* _flagCollection = nullptr;
    BuildingViewCameraController* _cameraController = nullptr;
    Owned<Material> _tutorialPreviewMaterial;
    Handle<SceneObject> _preview;
    Subscriptions _holds;
};

}
