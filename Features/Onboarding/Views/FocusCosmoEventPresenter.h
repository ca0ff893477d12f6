/*
 * Declares the component that follows Cosmo, with one cancellation source that ties its waiting to
 * the life of the popup.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Cancellation.h"
#include "Features/Onboarding/Views/DialogueEventPresenter.h"

namespace Nimb::Data {
class CameraConfigTable;
}

namespace Nimb::Game {

class MyVillageDecoratorCollection;
class VillagerTalkDecorator;

// Cosmo walks through the village, and the camera goes with him until the popup closes.
class FocusCosmoEventPresenter : public DialogueEventPresenter {
public:
    Task<> Play() override;

    void OnDestroy() override { _cancellation.CancelAndDispose(); }
    static void Describe(ComponentRecord<FocusCosmoEventPresenter>& record);

private:
    VillagerTalkDecorator& Villagers() const;

    // The collection is used for its object alone: Villagers() searches that object's children,
    // inactive ones included, for the talk decorator.
    Named<MyVillageDecoratorCollection, "MyVillagePin"> _villagePins;
    CameraSystem* _camera = nullptr;
    Data::CameraConfigTable* _cameraConfigs = nullptr;
    CancellationSource _cancellation;
};

}
