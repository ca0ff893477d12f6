/*
 * Sets up the four kinds of cell in the player's map list and registers them as components. Init
 * only stores what it is given, and the click handlers call it later, so a cell does not know what
 * its click leads to. The locked cell alone loads content here: the price of the next place,
 * marked by whether the player can pay it, and loaded again when his amount of that item changes.
 */
#include "Features/PlaySquare/OwnMaps/UIMyPlayMapCells.h"

#include "Features/PlaySquare/OwnMaps/MyPlayMapListServant.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Previews/Widgets/SmallWidgets.h"
#include "Game/Rules/Payments/EnoughChecker.h"

namespace Nimb::Game {

void UIMyPlayMapCellPresenter::Init(OnClickPlayMap onClickDetail, OnClickPlayMap onClickDelete) {
    _onClickDetail = std::move(onClickDetail);
    _onClickDelete = std::move(onClickDelete);
}

void UIMyPlayMapCellPresenter::Describe(ComponentRecord<UIMyPlayMapCellPresenter>& record) {
    using Self = UIMyPlayMapCellPresenter;
    // Takes over the record of the base, so that only the handlers added here need listing.
    record.Extends<UIPlayMapCellBasePresenter>();
    record.Operations<&Self::HandleOnClickDetail, &Self::HandleOnClickDelete>();
}

void UIMyPlayMapEditingCellPresenter::Init(OnClickPlayMap onClickRegister, OnClickPlayMap onClickContinueEdit,
                                           OnClickPlayMap onClickDelete) {
    _onClickRegister = std::move(onClickRegister);
    _onClickContinueEdit = std::move(onClickContinueEdit);
    _onClickDelete = std::move(onClickDelete);
}

void UIMyPlayMapEditingCellPresenter::Describe(ComponentRecord<UIMyPlayMapEditingCellPresenter>& record) {
    using Self = UIMyPlayMapEditingCellPresenter;
    record.Extends<UIPlayMapCellBasePresenter>();
    record.Operations<&Self::HandleOnClickRegister, &Self::HandleOnClickContinueEdit, &Self::HandleOnClickDelete>();
}

void UIMyPlayMapEmptyCellPresenter::Describe(ComponentRecord<UIMyPlayMapEmptyCellPresenter>& record) {
    record.Operations<&UIMyPlayMapEmptyCellPresenter::HandleOnClick>();
}

// Has to come before LoadContents, which follows both pointers unchecked. Only the addresses are
// kept, so the servant and the checker must outlive the cell.
void UIMyPlayMapLockedCellPresenter::Init(const MyPlayMapListServant& servant, const EnoughChecker& enoughChecker,
                                          std::function<void()> callback) {
    _servant = &servant;
    _enoughChecker = &enoughChecker;
    _callback = std::move(callback);
}

void UIMyPlayMapLockedCellPresenter::LoadContents() {
    const std::optional<Price> price = _servant->TryGetUnlockPrice();
    // Without a price the cell keeps what it showed before and subscribes to nothing new.
    if (!price) return;
    using enum Framework::Affordable;
    _price->LoadContents(*price, _enoughChecker->Check(*price) ? Yes : No);
    // Runs the whole method again, so that the price itself is asked for anew and not only whether
    // it can be paid.
    _itemAmountChangeSubscribeBehaviour->Subscribe(price->Type, [this](auto&&...) { LoadContents(); });
}

void UIMyPlayMapLockedCellPresenter::Describe(ComponentRecord<UIMyPlayMapLockedCellPresenter>& record) {
    using Self = UIMyPlayMapLockedCellPresenter;
    // The servant and the checker are not listed, as they come through Init.
    record.Fields<&Self::_price, &Self::_itemAmountChangeSubscribeBehaviour>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UIMyPlayMapCellPresenter> registeredUIMyPlayMapCellPresenter;
const RegisterComponent<UIMyPlayMapEditingCellPresenter> registeredUIMyPlayMapEditingCellPresenter;
const RegisterComponent<UIMyPlayMapEmptyCellPresenter> registeredUIMyPlayMapEmptyCellPresenter;
const RegisterComponent<UIMyPlayMapLockedCellPresenter> registeredUIMyPlayMapLockedCellPresenter;
}

}
