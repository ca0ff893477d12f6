/*
 * Shows one machine as a cell of the shop, with its title, picture, season, time limit, badges,
 * price and new dot. LoadContents keeps a pointer to the machine's row, and the later updates of
 * price and dot read from it. A new game date runs these two updates without a reload, and a click
 * hands the machine's key to the callback given to Init.
 */
#include "Features/Gacha/Blocks/Shop/UISpecialBlockGachaMachineCellPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaPriceModelFactory.h"
#include "Features/Gacha/Blocks/Entrances/SpecialBlockMachineNewDotService.h"
#include "Features/Gacha/Blocks/Results/ResultWidgets.h"
#include "Features/Gacha/Blocks/Shop/MachineWidgets.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/Selection/ActiveSwitches.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/Widgets/Prices/UIPurchasePriceElement.h"

namespace Nimb::Game {

using Framework::UIPriceBadgeElement;

void UISpecialBlockGachaMachineCellPresenter::OnStart() {
    _newDay = _globalEvents->OnGameDatePassed.Subscribe([this](GameDate) {
        // The date can pass before the first LoadContents, and both updates dereference the
        // machine without a check.
        if (!_machine) return;
        UpdatePrice();
        UpdateNewDot();
    });
}

void UISpecialBlockGachaMachineCellPresenter::LoadContents(SpecialBlockMachineKey machine) {
    LoadContents((*_machines)[machine]);
}

void UISpecialBlockGachaMachineCellPresenter::LoadContents(const SpecialBlockGachaMachineInfo& machine) {
    _machine = &machine;
    _timeLimit->LoadContents(machine);
    _season->LoadContents(machine);
    _gradeOnlyBadge->LoadContents(machine.SpecialBadgeIcon);
    _titleText->Text = (*_textRepo)[machine.Name];
    // A cell can be loaded again with another machine, so a missing picture has to clear the
    // sprite, or the last machine's would stay.
    if (machine.ButtonImage.empty()) {
        _backgroundImage->SetSprite(nullptr);
    } else {
        _backgroundImage->SetCataloguedSpriteAsync(machine.ButtonImage, Framework::Placeholder::Shown);
    }
    UpdatePrice();
    UpdateNewDot();
    machine.GetPriceInfo(*_clock).IsDiscounted
        ? _priceBadge->LoadContents(UIPriceBadgeElement::ViewType::Discount, machine.Price.DiscountPercent())
        : _priceBadge->LoadContentsNotUse();
}

void UISpecialBlockGachaMachineCellPresenter::UpdatePrice() {
    using Toggle = Framework::UIElementToggleGroupActive::TargetType;
    const auto remaining = _prices->GetRemainCount(*_machine);
    const bool canDraw = remaining.Free > 0 || remaining.Advertisement > 0;
    _remainToggle->SetOn(canDraw ? Toggle::B : Toggle::A);
    // With 0 free and 0 advertisement draws the toggle shows A and the price parts keep their last
    // values; with 0 and 1 it shows B and they are set anew.
    if (!canDraw) return;
    // The number of the price type is the number of the state, so the controller's states have to
    // follow the order of the enum.
    _priceStates->SetStateWithoutTransition(static_cast<int>(_machine->Price.Type));
    const bool isFree = _machine->Price.Type == GachaPriceInfo::PriceType::Free;
    _priceText->Text = isFree ? "FREE" : ToStringInCommaStyle(_machine->GetPriceInfo(*_clock).Value);
}

void UISpecialBlockGachaMachineCellPresenter::UpdateNewDot() { _newDot->SetActive(_newDots->IsNew(_machine->Key)); }

void UISpecialBlockGachaMachineCellPresenter::HandleOnClick() { _onClickCell(_machine->Key); }

void UISpecialBlockGachaMachineCellPresenter::Describe(
    ComponentRecord<UISpecialBlockGachaMachineCellPresenter>& record) {
    using Self = UISpecialBlockGachaMachineCellPresenter;
    record.Fields<&Self::_season, &Self::_timeLimit, &Self::_gradeOnlyBadge, &Self::_backgroundImage, &Self::_titleText,
                  &Self::_priceText, &Self::_priceBadge, &Self::_remainToggle, &Self::_priceStates, &Self::_newDot>();
    record.Injects<&Self::_machines, &Self::_prices, &Self::_newDots, &Self::_clock, &Self::_textRepo,
                   &Self::_globalEvents>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UISpecialBlockGachaMachineCellPresenter> registeredUISpecialBlockGachaMachineCellPresenter;
}

}
