#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Framework {
struct IPanelExit;
}

namespace Nimb::Game {

class InterruptionLock;
class PlaceArchivedAttractionResultApplier;
class SegmentPutDownStep;

// Lets the player find a place for an attraction from the storage. Without one, it stays there.
class PlaceArchivedAttractionManager : public Component {
public:
    void Place(std::shared_ptr<SegmentProxy> segment, const std::string& name);

    void OnAwake() override;
    static void Describe(ComponentRecord<PlaceArchivedAttractionManager>& record);

private:
    Task<> PlaceSegmentAsync();

    Handle<HeldSegment> _held;
    // Not to be seen while the attraction drops.
    Handle<SceneObject> _hiddenOnDrop;
    float _dropDelay = 0;

    // That of the edit, so that the effect outlives this panel.
    SegmentPutDownVfxManager* _putDownVfxManager = nullptr;
    SegmentPutDownStep* _putDownStep = nullptr;
    PlaceArchivedAttractionResultApplier* _resultApplier = nullptr;
    EditHistory* _editHistory = nullptr;
    VillageEditModeEventBus* _eventBus = nullptr;
    InterruptionLock* _interruptionLock = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;

    OneFlow _placing;
    Subscription _confirmed;
};

}
