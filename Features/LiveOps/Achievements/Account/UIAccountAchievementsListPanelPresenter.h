#pragma once

#include <optional>

#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Achievements/Account/AccountAchievementOrder.h"

namespace Nimb::Game {

// All achievements of the account. What can be claimed stands first, below the two that are almost done.
class UIAccountAchievementsListPanelPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIAccountAchievementsListPanelPresenter>& record);

private:
    ListViewItem* GetRow(ListView& view, int index);
    void RefreshProgress() const;
    Task<> ClaimRewardAsync(const AchievementAccountInfo& achievement);

    Handle<ListView> _listView;
    Handle<SlicedFilledImage> _progressGauge;
    Handle<UIText> _rateText, _countText;
    const AchievementAccountTable* _achievements = nullptr;
    const AchievementGroupProgressChecker* _progressChecker = nullptr;
    Network::IUserApi* _userApi = nullptr;
    Transactor* _transactor = nullptr;
    IRewardReceiveFlow* _rewardReceiveFlow = nullptr;
    const TextRepo* _textRepo = nullptr;
    Container* _container = nullptr;

    // They keep their places until the panel is opened anew.
    std::optional<AccountAchievementOrder> _order;
    OneFlow _flow;
};

}
