/*
 * Declares the mailbox screen, whose state is the current tab and the mails fetched for it. The
 * private tasks fetch, accept and show; the two public receive methods only start them. The raw
 * pointers are services named in Describe, and the class does not delete them.
 */
#pragma once

#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Mail/Box/MailBoxServant.h"

namespace Nimb::Framework {
class UIElementTabButtonGroup;
}

namespace Nimb::Game {

// The player's mails, and those of before. He takes what they bring one by one or all at once.
class UIMailBoxPresenter : public Component {
public:
    void ReceiveMailReward(const MailGuid& mailId);
    void ReceiveAllMailReward();

    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIMailBoxPresenter>& record);

private:
    // Cast to int as the index of the tab button and of the state. OldMail is the upper bound in
    // HandleOnSelectTab, so a tab added after it must move that bound.
    enum class MailBoxTab { NewMail, OldMail };

    void HandleOnSelectTab(int index);
    Task<> RefreshMailListAsync();
    void RefreshShownItems(std::vector<MailContent> mails);
    ListViewItem* OnGetItemByIndex(int index);
    int RewardMailCount() const;
    Task<> OpenAsync();
    void ShowMailBoxFullPopup();

    Task<> StartReceiveMailFlowAsync(MailContent mail);
    Task<> StartReceiveAllMailFlowAsync();
    Task<> ShowResultAsync(std::optional<AcceptMailResult> result);
    std::vector<MailGuid> FindReceivableMails() const;
    void TellWhyNothingCanBeTaken();

    Handle<SceneObject> _emptyNotice, _receiveAllButton;
    Handle<ListView> _listView;
    Handle<UIText> _receiveAllText;
    // Its states are the tabs.
    Handle<Framework::SimpleFSMController> _stateController;
    Handle<Framework::UIElementTabButtonGroup> _tabButtonGroup;
    const IClock* _clock = nullptr;
    const TextRepo* _textRepo = nullptr;
    Container* _container = nullptr;
    IMailBoxServant* _mailBoxServant = nullptr;
    Framework::Alert* _alert = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    UnreadMailStatusUpdater* _unreadMailStatusUpdater = nullptr;
    INotEnoughOpener* _notEnoughOpener = nullptr;
    const RewardReceiveCapChecker* _rewardReceiveCapChecker = nullptr;
    IRewardReceiveFlow* _rewardReceiveFlow = nullptr;
    IAdService* _adService = nullptr;
    GameEventBus* _gameEventBus = nullptr;

    // The list view reads this by index, so a change of its size must be followed by a new item
    // count.
    std::vector<MailContent> _mails;
    MailBoxTab _tab = MailBoxTab::NewMail;
    // Shared by both ways of receiving, so one mail and all mails go through the same gate.
    OneFlow _receiving;
    // The handlers capture this, so OnDestroy has to dispose of them.
    Subscriptions _subscriptions;
};

}
