/*
 * Declares a page that adds two Pipos and a costume popup to the social mission page it derives
 * from.
 */
#pragma once

#include <string>

#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Events/Pages/UIEventSocialMissionPagePresenter.h"

namespace Nimb::Game {

class UIPipoFullImageRenderPresenter;

// Missions beside two Pipos who are dressed for a party.
class UIEventHalloweenCostumePagePresenter : public UIEventSocialMissionPagePresenter {
public:
    void LoadContents(const EventKey& eventKey) override;
    void HandleOnClickOpenCostumeListButton();
    static void Describe(ComponentRecord<UIEventHalloweenCostumePagePresenter>& record);

private:
    void Show(UIPipoFullImageRenderPresenter& render, int presetKey, const std::string& animationState) const;
    Task<> OpenCostumeListAsync();

    // Plain numbers, which Show turns into keys of the preset table.
    int _frontPipoPresetKey = 0, _backPipoPresetKey = 0;
    Handle<UIPipoFullImageRenderPresenter> _frontPipoFullImageRender, _backPipoFullImageRender;
    std::string _frontPipoAnimationState, _backPipoAnimationState;
    // Kept as text and made into a CostumeCategoryKey at each opening; the popup lists just the
    // costumes of this category.
    std::string _targetCostumeCategoryKey;
    const PipoPresetTable* _pipoPresetTable = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;

    // Runs the opening of the costume popup.
    OneFlow _opening;
};

}
