/*
 * Shows one item with its current amount and, where there is a way to get more, a button that
 * leads there. LoadContents has to come first: it finds the guide for the key and stores it, and
 * both the button's state and the tap work from that stored guide. The service that carries out
 * guides may be absent, and then there is no button.
 */
#include "Features/Shop/Items/UIItemDetailPopupPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Openers/Shops.h"
#include "Game/Previews/Widgets/SmallWidgets.h"

namespace Nimb::Game {

void UIItemDetailPopupPresenter::LoadContents(const ItemKey& key, int amount) {
    _contentsLoader->LoadContents(key, amount);
    _itemAmountChangeSubscribeBehaviour->Subscribe(
        key, [this](const ItemKey&, std::int64_t now) { _contentsLoader->SetAmount(static_cast<int>(now)); });
    // Stored before the button is set up, since ShowActionButton reads the member and not the key.
    _acquisitionGuide = FindGuide(key);
    ShowActionButton();
}

// Tries the key as one kind of currency after another and asks the table of the kind that fits.
// Any other key gives an empty guide, which replaces the one of an item loaded before.
AcquisitionGuide UIItemDetailPopupPresenter::FindGuide(const ItemKey& key) const {
    if (const auto currency = key.TryCast<ItemCurrencyType>()) return (*_itemCurrencyTable)[*currency].AcquisitionGuide;
    if (const auto season = key.TryCast<SeasonCurrencyKey>()) return (*_seasonCurrencyTable)[*season].AcquisitionGuide;
    if (const auto time = key.TryCast<TimeCurrencyType>()) return (*_timeCurrencyTable)[*time].AcquisitionGuide;
    return {};
}

void UIItemDetailPopupPresenter::ShowActionButton() {
    // The test for the service comes first, so a missing one counts as closed and is never called.
    const bool isOpen = _acquisitionGuideService && _acquisitionGuideService->CanExecute(_acquisitionGuide);
    // There are no words in three cases: no service, a guide that cannot be carried out now, or a
    // guide without a text.
    const auto words = isOpen ? _acquisitionGuideService->TryGetActionButtonTextKey(_acquisitionGuide) : std::nullopt;
    // With words, !words is false and so state 0, which shows the button; without them it is state
    // 1, and the old text is left alone.
    _simpleFSMController->SetStateWithoutTransition(!words);
    if (words) _actionButtonText->Text = (*_textRepo)[*words];
}

void UIItemDetailPopupPresenter::HandleOnClickActionButton() {
    // Does not test the service again, but relies on the button being shown only when there is
    // one. Neither task is awaited, so the popup starts to leave while the guide may still be
    // running.
    _acquisitionGuideService->ExecuteOrCommonErrorAlertAsync(_acquisitionGuide);
    _popupExit->ExitAsync();
}

void UIItemDetailPopupPresenter::Describe(ComponentRecord<UIItemDetailPopupPresenter>& record) {
    using Self = UIItemDetailPopupPresenter;
    record.Fields<&Self::_actionButtonText, &Self::_contentsLoader, &Self::_simpleFSMController,
                  &Self::_itemAmountChangeSubscribeBehaviour>();
    record.Injects<&Self::_itemCurrencyTable, &Self::_seasonCurrencyTable, &Self::_timeCurrencyTable, &Self::_textRepo,
                   &Self::_acquisitionGuideService, &Self::_popupExit>();
    record.Operations<&Self::HandleOnClickActionButton>();
}

namespace {
const RegisterComponent<UIItemDetailPopupPresenter> registeredUIItemDetailPopupPresenter;
}

}
