/*
 * Turns a tap on one of two buttons into the result of the task that WaitForResult hands out, and
 * closes the popup.
 */
#include "Features/MapEditor/Editing/Stocks/UIStockTypeSelectPopupPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Model/Constants/PlayConstants.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Game {

void UIStockTypeSelectPopupPresenter::HandleOnSelectArea() { Answer(PlayStockType::Area); }
void UIStockTypeSelectPopupPresenter::HandleOnSelectProp() { Answer(PlayStockType::Prop); }

void UIStockTypeSelectPopupPresenter::Answer(PlayStockType type) {
    _popupExit->ExitAsync();
    // Only the first outcome counts: a second tap, or the cancel in OnDestroy after an answer,
    // finds the task settled and changes nothing.
    _tcs.TrySetResult(type);
}

void UIStockTypeSelectPopupPresenter::Describe(ComponentRecord<UIStockTypeSelectPopupPresenter>& record) {
    using Self = UIStockTypeSelectPopupPresenter;
    record.Injects<&Self::_popupExit>();
    record.Operations<&Self::HandleOnSelectArea, &Self::HandleOnSelectProp>();
}

namespace {
const RegisterComponent<UIStockTypeSelectPopupPresenter> registeredUIStockTypeSelectPopupPresenter;
}

}
