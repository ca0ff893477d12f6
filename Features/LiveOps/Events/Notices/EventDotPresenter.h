#pragma once

#include <optional>
#include <string>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

// The two dots of one event, or of all of them.
class EventDotPresenter : public Component {
public:
    void SetEventKey(const EventKey& eventKey);
    void SetActiveDot();

    void OnEnable() override;
    void OnDisable() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<EventDotPresenter>& record);

private:
    // Empty for all events.
    std::string _eventKeyValue;
    Handle<SceneObject> _newDot, _greenDot;
    bool _setActiveOnFirstEnable = false;
    EventDotService* _eventDotService = nullptr;

    std::optional<EventKey> _eventKey;
    Subscriptions _subscriptions;
};

}
