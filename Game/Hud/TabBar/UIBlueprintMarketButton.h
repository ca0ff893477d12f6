#pragma once

#include <memory>
#include <optional>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Fwd.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// Leads to what the owner of a village sells.
class UIBlueprintMarketButton : public Component {
public:
    void SetBlueprintRepo(const UserInfoRecord& owner, std::shared_ptr<PublishedBlueprintRecordSet> records);
    void UnsetBlueprintRepo();
    void HandleOnClick();
    static void Describe(ComponentRecord<UIBlueprintMarketButton>& record);

private:
    // Its states: something is for sale, or nothing.
    Handle<SimpleFSMController> _fsmController;
    Optional<Alert> _alert;
    Optional<Container> _container;
    std::optional<UserInfoRecord> _userInfoRecord;
    std::shared_ptr<PublishedBlueprintRecordSet> _publishedBlueprintRecords;
    bool _isActivated = false;
};

}
