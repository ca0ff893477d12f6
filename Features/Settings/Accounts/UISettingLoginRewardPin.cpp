/*
 * Shows how much free crystal the mission for linking an account gives, and hides the pin when
 * that is nothing.
 */
#include "Features/Settings/Accounts/UISettingLoginRewardPin.h"

#include "Base/Numbers/NumberText.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Accounts/SettingsWraps.h"

namespace Nimb::Game {

int UISettingLoginRewardPin::FindReward() const {
    if (CorvishSettingsWrap::IsInReview()) return 0;
    for (const EventMissionMemberInfo& mission : *_eventMissionMemberTable) {
        const auto& condition = mission.Condition();
        // A mission may have no condition, so that is tested before its key is read.
        if (mission.IsCollectingCondition() || !condition || condition->Key != PlayEventType::AccountLinkingComplete) {
            continue;
        }
        // The first match decides, even if its sum is 0; later missions are not added.
        return mission.RewardItems().Sum(ItemCurrencyType::FreeCrystal);
    }
    return 0;
}

void UISettingLoginRewardPin::OnStart() {
    const int amount = FindReward();
    _rewardAmount->Text = ToStringInCommaStyle(amount);
    // The whole object goes, not just the text: 300 shows the pin, 0 hides it.
    Owner().SetActive(amount != 0);
}

void UISettingLoginRewardPin::Describe(ComponentRecord<UISettingLoginRewardPin>& record) {
    using Self = UISettingLoginRewardPin;
    record.Fields<&Self::_rewardAmount>();
    record.Injects<&Self::_eventMissionMemberTable>();
}

namespace {
const RegisterComponent<UISettingLoginRewardPin> registeredUISettingLoginRewardPin;
}

}
