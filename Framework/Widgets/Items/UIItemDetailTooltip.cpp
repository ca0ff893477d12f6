/*
 * Fills the view of a detail tooltip from a provider that answers for one functional item. The
 * provider is first pointed at a table row and then looks up texts through the text repo and the
 * stock through the inventory each time it is asked. LoadContents pulls those answers once and
 * writes them into the view, so later stock changes show only after another load or a direct
 * ShowStockCount.
 */
#include "Framework/Widgets/Items/UIItemDetailTooltip.h"

#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UIItemDetailTooltipPresenter> registeredUIItemDetailTooltipPresenter("UIItemDetailTooltip");
}

void UIFunctionalItemTooltipInfoProvider::Initialize(FunctionalItemKey functionalItemKey) {
    // Keeps a pointer to the table's row instead of a copy, so calling this again turns the same
    // provider to another item.
    _functionalItemInfo = &_functionalItemTable[functionalItemKey];
}

std::string UIFunctionalItemTooltipInfoProvider::GetItemName() const { return _textRepo[_functionalItemInfo->Name]; }
std::string UIFunctionalItemTooltipInfoProvider::GetHowToGet() const {
    return _textRepo[_functionalItemInfo->HowToGetDesc];
}
int UIFunctionalItemTooltipInfoProvider::GetStockCount() const { return _itemInventory[_functionalItemInfo->Key]; }
bool UIFunctionalItemTooltipInfoProvider::EnableLongPressMove() const { return _functionalItemInfo->IsBuildingSeed(); }

void UIItemDetailTooltipPresenter::LoadContents(const IUIItemTooltipInfoProvider& provider,
                                                UIItemDetailTooltipPreset preset) {
    const bool isForMoving = preset == UIItemDetailTooltipPreset::RequirementCell_Move;
    // The preset is checked before anything is written, so a bad value throws and leaves the
    // earlier contents as they were.
    if (!isForMoving && preset != UIItemDetailTooltipPreset::RequirementCell) {
        throw ArgumentOutOfRangeException("preset");
    }
    ShowItemName(provider.GetItemName());
    ShowStockCount(provider.GetStockCount());
    ShowHowToGet(provider.GetHowToGet());
    // The view is reused from item to item, so parts these presets don't use are switched off each
    // time.
    _ingredientsContainer->SetActive(false);
    SetBottomActive(false, false);
    // Both conditions must hold: a building seed gets the bar with RequirementCell_Move, but not
    // with RequirementCell.
    SetActiveProgressBar(isForMoving && provider.EnableLongPressMove());
    SetProgressFill(0);
}

void UIItemDetailTooltipPresenter::ShowHowToGet(const std::string& text) {
    _howToGetText->Owner().SetActive(true);
    _howToGetText->Text = text;
}

void UIItemDetailTooltipPresenter::ShowStockCount(int count) {
    _stockContainer->SetActive(true);
    _stockAmount->Text = std::to_string(count);
}

void UIItemDetailTooltipPresenter::SetBottomActive(bool timer, bool customText) {
    _timerContainer->SetActive(timer);
    _customTextContainer->SetActive(customText);
}

void UIItemDetailTooltipPresenter::Describe(ComponentRecord<UIItemDetailTooltipPresenter>& record) {
    using Self = UIItemDetailTooltipPresenter;
    record.Requires<CanvasGroup>();
    record.Fields<&Self::_itemName, &Self::_stockContainer>();
    record.Field<&Self::_stockAmount>().With(Label{"$client.BlockDetail.YouHave"});
    record.Fields<&Self::_ingredientsContainer, &Self::_howToGetText, &Self::_timerContainer,
                  &Self::_customTextContainer, &Self::_progressBar, &Self::_progressFill>();
}

}
