#pragma once

#include "Engine/Objects/Component.h"
#include "Features/Settings/Fwd.h"

namespace Nimb::Data {
class EventMissionMemberTable;
}

namespace Nimb::Game {

// Tells guests what they get for connecting an account. Hidden when that is nothing, and while a store looks at the
// game.
class UISettingLoginRewardPin : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UISettingLoginRewardPin>& record);

private:
    int FindReward() const;

    Handle<UIText> _rewardAmount;
    const Data::EventMissionMemberTable* _eventMissionMemberTable = nullptr;
};

}
