/*
 * Shows what it costs to delete a stored attraction and takes the player's decision. LoadContents
 * has to run first, since it sets the price that the click checks. A click either leads to the
 * shop or completes the result; paying and deleting are left to whoever awaits it.
 */
#include "Features/VillageEdit/Storage/UIAttractionDeletePopupPresenter.h"

#include <algorithm>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Game {

BlockPiece UIAttractionDeletePopupPresenter::GetInsufficient() const {
    // With a price of 50, a player who has 30 lacks 20. With 80 the difference is -30, which is
    // raised to zero.
    return std::max(_sellPrice - _displayRecordValue->BlockPiece.Get(), BlockPiece::Zero);
}

void UIAttractionDeletePopupPresenter::LoadContents(const ArchivedAttractionRecord& record) {
    _sellPrice = (*_attractionBuildingTable)[record.SegmentRecord->BuildingKey].AttractionDeleteBlockPiecePrice;
    _attractionNameText->Text = _nameProvider->GetLocalized(record.ArchivedAttractionInfo.AttractionName);
    _elementPrice->LoadContents(Price(_sellPrice),
                                GetInsufficient() > BlockPiece::Zero ? Affordable::No : Affordable::Yes);
}

void UIAttractionDeletePopupPresenter::HandleOnClickSell() {
    // Computed afresh, because the amount may have changed since the popup was filled.
    const BlockPiece insufficient = GetInsufficient();
    // The popup stays open and the result stays pending, so the player can come back and try
    // again.
    if (insufficient > BlockPiece::Zero) return _notEnoughOpener->AskAndGotoBlockPieceShop(insufficient);
    // Set before the exit. OnDestroy tries to cancel the same result, and whichever comes first
    // wins.
    _result.TrySetResult();
    _popupExit->ExitAsync();
}

void UIAttractionDeletePopupPresenter::Describe(ComponentRecord<UIAttractionDeletePopupPresenter>& record) {
    using Self = UIAttractionDeletePopupPresenter;
    record.Fields<&Self::_attractionNameText, &Self::_elementPrice>();
    record.Injects<&Self::_notEnoughOpener, &Self::_popupExit, &Self::_attractionBuildingTable,
                   &Self::_displayRecordValue, &Self::_nameProvider>();
    record.Operations<&Self::HandleOnClickSell>();
}

namespace {
const RegisterComponent<UIAttractionDeletePopupPresenter> registeredUIAttractionDeletePopupPresenter;
}

}
