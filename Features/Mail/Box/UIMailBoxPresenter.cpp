/*
 * Shows the mails of the chosen tab and lets the player take their rewards. RefreshMailListAsync
 * empties _mails, fetches the list and hands it to RefreshShownItems, and the list view draws its
 * cells from _mails through OnGetItemByIndex. Taking one mail or all runs through _receiving to
 * the servant, and ShowResultAsync shows what the answer brings. The unread mail updater is
 * stopped in OnStart and started again in OnDestroy.
 */
#include "Features/Mail/Box/UIMailBoxPresenter.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Base/Types/Value.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Mail/Box/UIMailCell.h"
#include "Features/Mail/Box/UnreadMailStatusUpdater.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Analytics/Ads/AdService.h"
#include "Game/Openers/Flows.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Rules/Payments/RewardReceiveCapChecker.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

using Data::MailBoxTextKeys;
using enum MailContent::MailType;

void UIMailBoxPresenter::OnStart() {
    // Chosen without notice and before the subscription, so that OpenAsync alone makes the first
    // request.
    _tabButtonGroup->SelectTabWithoutNotify(static_cast<int>(_tab));
    _subscriptions += _tabButtonGroup->OnSelectTab.Subscribe([this](int index) { HandleOnSelectTab(index); });
    _subscriptions += _gameEventBus->OnPaidPassExpired.Subscribe([this] { _listView->RefreshAllShownItems(); });
    _stateController->SetStateWithoutTransition(static_cast<int>(_tab));
    _unreadMailStatusUpdater->StopGracefully();
    _listView->Initialize(0, [this](ListView&, int index) { return OnGetItemByIndex(index); });
    OpenAsync();
}

void UIMailBoxPresenter::OnDestroy() {
    _subscriptions.Dispose();
    // Start refuses to run twice, so it counts on the StopGracefully in OnStart.
    _unreadMailStatusUpdater->Start();
}

Task<> UIMailBoxPresenter::OpenAsync() {
    constexpr int maxMailCount = 200;
    co_await IfAlive(*this, RefreshMailListAsync());
    // The tab is judged after the wait. 199 reward mails pass quietly, 200 bring the popup.
    if (_tab == MailBoxTab::NewMail && RewardMailCount() >= maxMailCount) ShowMailBoxFullPopup();
}

void UIMailBoxPresenter::ShowMailBoxFullPopup() {
    _commonPopupOpener->OpenOkPopupAsync(MailBoxTextKeys::MailBoxFullTitle, MailBoxTextKeys::MailBoxFullDesc);
}

void UIMailBoxPresenter::HandleOnSelectTab(int index) {
    // Only 0 and 1 pass. The index also picks the state, so the tabs, the states and MailBoxTab
    // must keep one order.
    if (index < 0 || index > static_cast<int>(MailBoxTab::OldMail)) ThrowOutOfRange("index", index);
    _tab = static_cast<MailBoxTab>(index);
    _stateController->SetStateWithoutTransition(index);
    RefreshMailListAsync();
}

Task<> UIMailBoxPresenter::RefreshMailListAsync() {
    // Nobody can take the former ones meanwhile.
    _mails.clear();
    _listView->SetItemCount(0);
    _receiveAllButton->SetActive(false);
    // Kept from before the wait. If the player moves from NewMail to OldMail meanwhile, the first
    // answer is dropped and the request made by the switch fills the list.
    const MailBoxTab tab = _tab;
    auto mails = co_await IfAlive(*this, tab == MailBoxTab::NewMail ? _mailBoxServant->GetMailListAsync()
                                                                    : _mailBoxServant->GetMailLogListAsync());
    // The player may have gone on to the other one.
    if (tab == _tab) RefreshShownItems(std::move(mails));
}

void UIMailBoxPresenter::RefreshShownItems(std::vector<MailContent> mails) {
    _mails = std::move(mails);
    _listView->SetItemCount(static_cast<int>(_mails.size()));
    _listView->RefreshAllShownItems();
    _emptyNotice->SetActive(_mails.empty());
    _receiveAllButton->SetActive(_tab == MailBoxTab::NewMail && RewardMailCount() > 0);
    _receiveAllText->Text = Data::TextRepoUtils::Format(*_textRepo, MailBoxTextKeys::ReceiveAll, RewardMailCount());
}

// Counts expired mails as well, so the button can show while nothing can be taken. 3 rewards and 2
// advertisements give 3.
int UIMailBoxPresenter::RewardMailCount() const {
    return static_cast<int>(std::ranges::count(_mails, Reward, &MailContent::Type));
}

ListViewItem* UIMailBoxPresenter::OnGetItemByIndex(int index) {
    if (index < 0 || index >= std::ssize(_mails)) return nullptr;
    ListViewItem& item = _listView->NewListViewItem();
    auto& cell = *item.GetComponent<UIMailCell>();
    // Set only when InjectOnce gives true. The cell passes the id it holds at the click, so the
    // handler stays right when another mail is loaded.
    if (item.InjectOnce(*_container)) cell.OnClickReceive = [this](const MailGuid& mail) { ReceiveMailReward(mail); };
    cell.LoadContents(_mails[static_cast<std::size_t>(index)]);
    return &item;
}

void UIMailBoxPresenter::ReceiveMailReward(const MailGuid& mailId) {
    const auto mail = std::ranges::find(_mails, mailId, &MailContent::Id);
    // An id that has left _mails does nothing. The flow gets its own copy of the mail, since a
    // refresh may clear _mails while it waits.
    if (mail != _mails.end()) _receiving.Run([&] { return StartReceiveMailFlowAsync(*mail); });
}

void UIMailBoxPresenter::ReceiveAllMailReward() {
    _receiving.Run([this] { return StartReceiveAllMailFlowAsync(); });
}

Task<> UIMailBoxPresenter::StartReceiveMailFlowAsync(MailContent mail) {
    // Asked before the advertisement, so that nobody watches one for a reward he has no room for.
    if (_notEnoughOpener->CheckAndAlertNotEnoughToReceiveReward(mail.Reward, false)) co_return;
    std::optional<std::string> watched;
    if (mail.Type == Advertisement) {
        const AdResult advertisement = co_await IfAlive(*this, _adService->LoadAndShowAdAsync(AdPlacementId::Mail));
        if (!advertisement.IsRewarded) co_return;
        watched = advertisement.AdContextId;
    }
    co_await ShowResultAsync(co_await IfAlive(*this, _mailBoxServant->TryAcceptMailAsync(mail.Id, std::move(watched))));
}

Task<> UIMailBoxPresenter::StartReceiveAllMailFlowAsync() {
    if (RewardMailCount() == 0) {
        _alert->Pop(MailBoxTextKeys::CannotReceiveMail);
        co_return;
    }
    std::vector<MailGuid> mails = FindReceivableMails();
    if (mails.empty()) {
        TellWhyNothingCanBeTaken();
        co_return;
    }
    co_await ShowResultAsync(co_await IfAlive(*this, _mailBoxServant->TryAcceptAllMailAsync(std::move(mails))));
}

// As many as fit, in the order of the list.
std::vector<MailGuid> UIMailBoxPresenter::FindReceivableMails() const {
    const UtcTime now = ClockUtils::Now(*_clock);
    std::vector<MailGuid> mails;
    GreenEssence essence;
    for (const MailContent& mail : _mails) {
        if (mail.Type != Reward || mail.ExpireTime <= now) continue;
        const GreenEssence more(mail.Reward.Sum(ItemCurrencyType::GreenEssence));
        // Measured with the sum so far, and a mail that does not fit is passed over without ending
        // the search. With room for 100, mails of 60, 50 and 30 give the first and the third: 110
        // is too much, 90 is not.
        if (more > GreenEssence::Zero && !_rewardReceiveCapChecker->CanReceiveReward(essence + more)) continue;
        essence = essence + more;
        mails.push_back(mail.Id);
    }
    return mails;
}

// Runs when there are reward mails but FindReceivableMails chose none. One that has not expired
// can then only have been held back by the cap. If there is none, all have expired, and the list
// is fetched again.
void UIMailBoxPresenter::TellWhyNothingCanBeTaken() {
    const UtcTime now = ClockUtils::Now(*_clock);
    const bool isAnyTooMuch = std::ranges::any_of(
        _mails, [&](const MailContent& mail) { return mail.Type == Reward && mail.ExpireTime > now; });
    if (isAnyTooMuch) return _notEnoughOpener->AlertNotEnoughGreenEssenceStorage();
    _alert->Pop(MailBoxTextKeys::CannotReceiveExpiredMail);
    RefreshMailListAsync();
}

Task<> UIMailBoxPresenter::ShowResultAsync(std::optional<AcceptMailResult> result) {
    if (!result) {
        co_await IfAlive(*this, _commonPopupOpener->OpenOkPopupAsync(MailBoxTextKeys::MailNotExistTitle,
                                                                     MailBoxTextKeys::MailNotExistDesc));
        co_return co_await RefreshMailListAsync();
    }
    co_await IfAlive(*this, _rewardReceiveFlow->RunAsync(result->ItemUpdateCommitResult, {}));
    // The result carries new mails, so they must not land in the list of OldMail if the player has
    // changed tabs during the reward flow.
    if (_tab == MailBoxTab::NewMail) RefreshShownItems(std::move(result->Mails));
}

void UIMailBoxPresenter::Describe(ComponentRecord<UIMailBoxPresenter>& record) {
    using Self = UIMailBoxPresenter;
    record.Fields<&Self::_emptyNotice, &Self::_receiveAllButton, &Self::_listView, &Self::_receiveAllText,
                  &Self::_stateController, &Self::_tabButtonGroup>();
    record.Operations<&Self::ReceiveAllMailReward>();
    record
        .Injects<&Self::_clock, &Self::_textRepo, &Self::_container, &Self::_mailBoxServant, &Self::_alert,
                 &Self::_commonPopupOpener, &Self::_unreadMailStatusUpdater, &Self::_notEnoughOpener,
                 &Self::_rewardReceiveCapChecker, &Self::_rewardReceiveFlow, &Self::_adService, &Self::_gameEventBus>();
}

namespace {
const RegisterComponent<UIMailBoxPresenter> registeredUIMailBoxPresenter;
}

}
