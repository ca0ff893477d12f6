/*
 * Adds two animated Pipos and a way to the costume list to a page of social missions. LoadContents
 * loads the missions through the base class and then shows both Pipos from presets whose keys are
 * fields of this component. The button starts OpenCostumeListAsync in the _opening flow, which
 * opens the popup and then loads it with the page's category.
 */
#include "Features/LiveOps/Events/Costumes/UIEventHalloweenCostumePagePresenter.h"

#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Costumes/UIEventHalloweenCostumePopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"

namespace Nimb::Game {

void UIEventHalloweenCostumePagePresenter::LoadContents(const EventKey& eventKey) {
    // The override replaces the base's load, so without this call the missions would stay
    // unloaded.
    UIEventSocialMissionPagePresenter::LoadContents(eventKey);
    Show(*_frontPipoFullImageRender, _frontPipoPresetKey, _frontPipoAnimationState);
    Show(*_backPipoFullImageRender, _backPipoPresetKey, _backPipoAnimationState);
}

void UIEventHalloweenCostumePagePresenter::Show(UIPipoFullImageRenderPresenter& render, int presetKey,
                                                const std::string& animationState) const {
    // The number becomes a key only here, and of the preset just the Appearance is used; the
    // animation follows once there is a Pipo to play it.
    render.LoadContents((*_pipoPresetTable)[PipoPresetKey(presetKey)].Appearance, {});
    render.PlayAnimation(animationState);
}

void UIEventHalloweenCostumePagePresenter::HandleOnClickOpenCostumeListButton() {
    _opening.Run([this] { return OpenCostumeListAsync(); });
}

Task<> UIEventHalloweenCostumePagePresenter::OpenCostumeListAsync() {
    using View = UIEventHalloweenCostumePopupPresenter;
    const CostumeCategoryKey category(_targetCostumeCategoryKey);
    View* popup = co_await PopupViews::OpenAsync<View>(*_popupOpener, "UIEventCostumePopup");
    // The category comes after the wait, since the popup exists only then and its LoadContents
    // fills a grid that its Construct sets up.
    popup->LoadContents(category);
}

void UIEventHalloweenCostumePagePresenter::Describe(ComponentRecord<UIEventHalloweenCostumePagePresenter>& record) {
    using Self = UIEventHalloweenCostumePagePresenter;
    record.Extends<UIEventSocialMissionPagePresenter>();
    record.Fields<&Self::_frontPipoPresetKey, &Self::_backPipoPresetKey, &Self::_frontPipoFullImageRender,
                  &Self::_backPipoFullImageRender, &Self::_frontPipoAnimationState, &Self::_backPipoAnimationState,
                  &Self::_targetCostumeCategoryKey>();
    record.Injects<&Self::_pipoPresetTable, &Self::_popupOpener>();
    record.Operations<&Self::HandleOnClickOpenCostumeListButton>();
}

namespace {
const RegisterComponent<UIEventHalloweenCostumePagePresenter> registeredUIEventHalloweenCostumePagePresenter;
}

}
