#pragma once

#include <optional>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

class UIEventTabListPresenter;

// All events that go on, with the page of one of them.
class UIEventPanelPresenter : public Component {
public:
    void LoadContents(const std::optional<EventKey>& initialEvent);
    void HandleOnClickTab(const EventKey& eventKey);

    // What lay over the panel may have changed something.
    void OnEnable() override { Reload(); }
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIEventPanelPresenter>& record);

private:
    struct LoadedPage {
        EventKey Key;
        Handle<EventPagePresenter> Page;
    };

    Task<> LoadPageAsync(EventKey eventKey, CancellationToken ct);
    void Show(EventPagePresenter& page);
    void Reload() const;

    Handle<UIEventTabListPresenter> _tabList;
    Handle<RectTransform> _pageRoot;
    EventPageProvider* _eventPageProvider = nullptr;
    EventDotService* _eventDotService = nullptr;
    EventPanelServant* _eventPanelServant = nullptr;
    Framework::GlobalEventBus* _globalEventBus = nullptr;

    std::optional<LoadedPage> _loadedPage;
    // Only the newest choice is shown, however long the pages take.
    CancellationSource _loading;
    Subscription _clicks, _claims, _newDays;
};

}
