#pragma once

#include "Base/Types/ProgressKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

// How far the player has come with the mission of the page's event that needs the most.
class UIEventPlayConditionProgressCountPresenter : public Component {
public:
    void OnEnable() override;
    static void Describe(ComponentRecord<UIEventPlayConditionProgressCountPresenter>& record);

private:
    Handle<UIText> _text;
    const EventKey* _eventKey = nullptr;
    const IAccountConditionChecker* _accountConditionChecker = nullptr;
    const EventMemberItemBuilder* _eventMemberItemBuilder = nullptr;
};

}
