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
    return std::max(_sellPrice - _displayRecordValue->BlockPiece.Get(), BlockPiece::Zero);
}

void UIAttractionDeletePopupPresenter::LoadContents(const ArchivedAttractionRecord& record) {
    _sellPrice = (*_attractionBuildingTable)[record.SegmentRecord->BuildingKey].AttractionDeleteBlockPiecePrice;
    _attractionNameText->Text = _nameProvider->GetLocalized(record.ArchivedAttractionInfo.AttractionName);
    _elementPrice->LoadContents(Price(_sellPrice),
                                GetInsufficient() > BlockPiece::Zero ? Affordable::No : Affordable::Yes);
}

void UIAttractionDeletePopupPresenter::HandleOnClickSell() {
    const BlockPiece insufficient = GetInsufficient();
    if (insufficient > BlockPiece::Zero) return _notEnoughOpener->AskAndGotoBlockPieceShop(insufficient);
    _result.TrySetResult();
    _popupExit->ExitAsync();
}

void UIAttractionDeletePopupPresenter::Describe(ComponentRecord<UIAttractionDeletePopupPresenter>& record) {
    record.Field<&UIAttractionDeletePopupPresenter::_attractionNameText>();
    record.Field<&UIAttractionDeletePopupPresenter::_elementPrice>();
    record.Inject(&UIAttractionDeletePopupPresenter::_notEnoughOpener);
    record.Inject(&UIAttractionDeletePopupPresenter::_popupExit);
    record.Inject(&UIAttractionDeletePopupPresenter::_attractionBuildingTable);
    record.Inject(&UIAttractionDeletePopupPresenter::_displayRecordValue);
    record.Inject(&UIAttractionDeletePopupPresenter::_nameProvider);
    record.Operation("HandleOnClickSell", &UIAttractionDeletePopupPresenter::HandleOnClickSell);
}

namespace {
const RegisterComponent<UIAttractionDeletePopupPresenter> registeredUIAttractionDeletePopupPresenter;
}

}
