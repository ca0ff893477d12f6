/*
 * Shows how the player's membership stands in the block inventory, and leads to where one can be
 * bought. Each update of the availability works out a status again, sets the text and the type
 * from it, and starts or stops the countdown.
 */
#include "Features/BuildMode/Editing/Lists/UIBlockInventoryMembershipPresenter.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Shops/MembershipTables.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Lists/MembershipBlocks.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Game/Openers/Shops.h"

namespace Nimb::Game {

void UIBlockInventoryMembershipPresenter::OnStart() {
    // OnUpdate only tells of later changes, so the first state is drawn by hand below.
    _updates = _availability->OnUpdate.Subscribe([this] { Refresh(); });
    Refresh();
}

UIBlockInventoryMembershipPresenter::Status UIBlockInventoryMembershipPresenter::FindStatus() const {
    // The time is checked as well, because Available stays true after the membership has run out.
    // The very moment of expiry counts as expired: at time 5 with an expiry of 5, nothing is left.
    if (!_availability->Available() || _availability->ExpireTime() <= ClockUtils::Now(*_clock)) return Status::Expired;
    return _availability->ShowTimer() ? Status::CountingDown : Status::Active;
}

void UIBlockInventoryMembershipPresenter::Refresh() {
    const Status status = FindStatus();
    Show(status);
    // State 1 is for Lite, and 0 for all other types.
    _membershipTypeFsmController->SetStateWithoutTransition(_availability->MembershipType() == MembershipType::Lite);
    // Stops a countdown left from an earlier refresh, which could otherwise end later and show
    // Expired over the new status.
    if (status != Status::CountingDown) return _membershipExpireTimer->Stop();
    // Running out raises no OnUpdate by itself, so the timer changes the text when it ends.
    _membershipExpireTimer->SetTimer(_availability->ExpireTime(),
                                     {.Text = (*_textRepo)[TimerTextKeys::RemainTimeFormat]},
                                     [this] { Show(Status::Expired); });
}

void UIBlockInventoryMembershipPresenter::Show(Status status) {
    // The order of Status has to match the states of the controller.
    _membershipStatusTextController->SetStateWithoutTransition(static_cast<int>(status));
}

void UIBlockInventoryMembershipPresenter::HandleOnClickGotoPurchaseMembership() {
    _guides->ExecuteOrErrorAlertAsync(_settings->MembershipBlockAcquisitionGuide,
                                      MembershipTextKeys::MembershipPackageNotAvailable);
}

void UIBlockInventoryMembershipPresenter::Describe(ComponentRecord<UIBlockInventoryMembershipPresenter>& record) {
    using Self = UIBlockInventoryMembershipPresenter;
    record.Fields<&Self::_membershipStatusTextController, &Self::_membershipTypeFsmController,
                  &Self::_membershipExpireTimer>();
    record.Injects<&Self::_availability, &Self::_settings, &Self::_guides, &Self::_clock, &Self::_textRepo>();
    record.Operations<&Self::HandleOnClickGotoPurchaseMembership>();
}

namespace {
const RegisterComponent<UIBlockInventoryMembershipPresenter> registeredUIBlockInventoryMembershipPresenter;
}

}
