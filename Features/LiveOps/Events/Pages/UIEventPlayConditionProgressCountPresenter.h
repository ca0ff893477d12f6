#pragma once

#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

// How far the player has come with the mission of the page's event that needs the most.
class UIEventPlayConditionProgressCountPresenter : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<UIEventPlayConditionProgressCountPresenter>& record);

private:
    void Refresh();

    Handle<UIText> _text;
    const EventKey* _eventKey = nullptr;
    const IAccountConditionChecker* _accountConditionChecker = nullptr;
    const EventMemberItemBuilder* _eventMemberItemBuilder = nullptr;
    IPlayConditionRecalculateNotifier* _conditions = nullptr;

    Subscription _changes;
};

}
