#pragma once

#include "Base/Types/ProgressKeys.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Framework {
class UIElementTimer;
}

namespace Nimb::Game {

// How long the event of a page goes on. The panel closes with its end.
class UIEventTimerPresenter : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UIEventTimerPresenter>& record);

private:
    Handle<Framework::UIElementTimer> _timer;
    // Not for events that go on for good.
    Handle<SceneObject> _plate;
    const EventKey* _eventKey = nullptr;
    const EventDataTable* _eventDataTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    EventPanelServant* _eventPanelServant = nullptr;
};

// The name of the event on its page.
class UIEventNamePresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIEventNamePresenter>& record);

private:
    Handle<UIText> _text;
    const EventKey* _eventKey = nullptr;
    const EventDataTable* _eventDataTable = nullptr;
    const TextRepo* _textRepo = nullptr;
};

}
