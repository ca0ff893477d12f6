/*
 * Declares a dialogue event that plays the building of the home in timed steps, with its delays
 * and camera values taken from the component record and its services injected.
 */
#pragma once

#include "Engine/Core/Vector.h"
#include "Features/Onboarding/Views/DialogueEventPresenter.h"

namespace Nimb::Framework {
struct IPopupExit;
}
namespace Nimb::Model {
class SegmentRecordSet;
class Transactor;
}
namespace Nimb::Network {
struct IHomeApi;
}

namespace Nimb::Game {

class ConstructionBoxFactory;
class SegmentFocusCameraFactory;

// The player sees his first home being put up.
class NewbieBaseEventPresenter : public DialogueEventPresenter {
public:
    Task<> Play() override;

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<NewbieBaseEventPresenter>& record);

private:
    Task<> BuildAsync();
    // Unless it has blocks already.
    Task<> InitializeHomeAsync();

    Vector2 _viewportOffset;
    float _cameraDistance = 700;
    // In seconds.
    float _segmentFocusDelay = 0, _constructionStartDelay = 0, _constructionCompleteDelay = 0,
          _constructionActivateDelay = 0;
    // Parent for the construction box. BuildAsync uses it without a check, so OnAwake must have
    // run.
    Handle<SceneObject> _root;
    // This pointer and those below are null until injection. Play and the methods it awaits use
    // them unchecked, so it must not start earlier.
    const Model::SegmentRecordSet* _segments = nullptr;
    const ICoordTranslator* _coords = nullptr;
    const SegmentFocusCameraFactory* _cameras = nullptr;
    ConstructionBoxFactory* _boxes = nullptr;
    Network::IHomeApi* _homeApi = nullptr;
    Model::Transactor* _transactor = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
};

}
