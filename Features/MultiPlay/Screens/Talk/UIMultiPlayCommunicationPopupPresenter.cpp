/*
 * Lists the whole chat log in a popup and passes on what the player writes. It keeps no lines of
 * its own: their number, looks and contents are read from the communication behaviour whenever the
 * list asks, and a received message refreshes the list and moves it to the last line. From OnStart
 * to OnDestroy the room's event bus has the popup as open, which keeps the preview quiet. Another
 * popup or panel that opens makes this one leave.
 */
#include "Features/MultiPlay/Screens/Talk/UIMultiPlayCommunicationPopupPresenter.h"

#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardPanelPresenter.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayChatLog.h"
#include "Features/MultiPlay/Screens/Talk/UIMultiPlayChatLogListCellPresenter.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMultiPlayCommunicationPopupPresenter> registeredUIMultiPlayCommunicationPopupPresenter;
}

void UIMultiPlayCommunicationPopupPresenter::OnStart() {
    const SceneObject* panel = _panelStack->GetActivePanel();
    if (panel && panel->GetComponent<UILeaderboardPanelPresenter>()) FillHeight();
    // The list starts empty, but it has to know how to get its items before Refresh gives it a
    // count.
    _listView->Initialize(0, [this](ListView& list, int index) { return OnGetItemByIndex(list, index); });
    _multiPlayEventBus->OnHandleCommunicationPopup(true);
    _news += _communicationBehaviour->OnHandleReceiveChatMessage.Subscribe([this](const auto&) { Refresh(); });
    _news += _globalEventBus->OnPopupOpen.Subscribe([this](SceneObject&) { Leave(); });
    _news += _globalEventBus->OnPanelOpen.Subscribe([this](const std::string&) { Leave(); });
    Refresh();
}

void UIMultiPlayCommunicationPopupPresenter::FillHeight() const {
    // The margin above the card is left below it as well: at a y of -40 in a parent 1000 high, the
    // card becomes 920 high.
    const float margin = -_card->AnchoredPosition().y;
    const float height = _card->Parent()->Owner().GetRectTransform().Size().y;
    _card->SetSize({_card->Size().x, height - 2 * margin});
}

void UIMultiPlayCommunicationPopupPresenter::SendChat(const std::string& message) const {
    if (!message.empty()) _communicationBehaviour->SendChat(message);
}

void UIMultiPlayCommunicationPopupPresenter::Refresh() const {
    const int count = static_cast<int>(_communicationBehaviour->MultiPlayChatLogs().size());
    _listView->SetItemCount(count, ListPosition::Kept);
    _listView->RefreshAllShownItems();
    if (count > 0) _listView->MoveToItem(count - 1);
}

ListViewItem* UIMultiPlayCommunicationPopupPresenter::OnGetItemByIndex(ListView& list, int index) const {
    const auto& lines = _communicationBehaviour->MultiPlayChatLogs();
    // LookOf reads the line without a check of its own, so an index outside the log has to end
    // here.
    if (index < 0 || index >= std::ssize(lines)) return nullptr;
    ListViewItem& item = list.NewListViewItem(static_cast<int>(LookOf(index)));
    item.InjectOnce(*_container);
    item.GetComponent<UIMultiPlayChatLogListCellPresenter>()->LoadContents(lines[static_cast<std::size_t>(index)]);
    return &item;
}

UIMultiPlayCommunicationPopupPresenter::LineLook UIMultiPlayCommunicationPopupPresenter::LookOf(int index) const {
    const auto& lines = _communicationBehaviour->MultiPlayChatLogs();
    const auto place = static_cast<std::size_t>(index);
    const Mid& mid = lines[place].Mid;
    // Only the line directly before counts. If a, a, b and a have spoken, the second line alone is
    // a next one, and the last shows its speaker anew. The first line has none before it, hence
    // the check of the index.
    const bool isNext = index > 0 && lines[place - 1].Mid == mid;
    if (mid == *_mid) return isNext ? LineLook::OwnNext : LineLook::OwnFirst;
    return isNext ? LineLook::OthersNext : LineLook::OthersFirst;
}

void UIMultiPlayCommunicationPopupPresenter::Leave() const { Framework::PopupUtils::ExitNearestPopupAsync(Owner()); }

void UIMultiPlayCommunicationPopupPresenter::OnDestroy() {
    // Let go first, so that nothing set off by the closing can call Refresh or Leave on a popup
    // that is going.
    _news.Dispose();
    _multiPlayEventBus->OnHandleCommunicationPopup(false);
}

void UIMultiPlayCommunicationPopupPresenter::Describe(ComponentRecord<UIMultiPlayCommunicationPopupPresenter>& record) {
    using Self = UIMultiPlayCommunicationPopupPresenter;
    record.Fields<&Self::_listView, &Self::_card>();
    record.Injects<&Self::_communicationBehaviour, &Self::_mid, &Self::_multiPlayEventBus, &Self::_container,
                   &Self::_globalEventBus, &Self::_panelStack>();
}

}
