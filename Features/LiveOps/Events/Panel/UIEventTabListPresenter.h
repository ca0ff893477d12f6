/*
 * The tab list of the event panel, with its section titles and its cells. The list creates titles
 * and cells from templates, and the button group reports a choice to it as an index. The list
 * passes the choice on as an event key, so that the panel need not know the order of the tabs.
 */
#pragma once

#include <optional>
#include <vector>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Framework {
class UIElementImageAsync;
class UIElementTabButton;
class UIElementTabButtonGroup;
}

namespace Nimb::Game {

class EventDotPresenter;

// Stands over the events of one kind.
class UIEventTabTitlePresenter : public Component {
public:
    void LoadContents(const std::string& title) { _title->Text = title; }
    static void Describe(ComponentRecord<UIEventTabTitlePresenter>& record);

private:
    Handle<UIText> _title;
};

// One tab: the name and picture of an event, its dot, and the button that the group works with.
class UIEventTabCellPresenter : public Component {
public:
    void LoadContents(const EventKey& eventKey, const std::string& title);
    // The one that belongs to its page.
    void ShowPicture(const std::string& page);
    // The list hands this button to the group and keeps its address, so it must not be replaced
    // while the cell is shown.
    Framework::UIElementTabButton& TabButton() const { return *_tabButton; }
    static void Describe(ComponentRecord<UIEventTabCellPresenter>& record);

private:
    Handle<UIText> _title;
    Handle<Framework::UIElementImageAsync> _icon;
    Handle<Framework::UIElementTabButton> _tabButton;
    Handle<EventDotPresenter> _eventDotPresenter;
};

// The events that go on, in the sections of their table.
class UIEventTabListPresenter : public Component {
public:
    // Raised with a copy made by the list, so a handler may load the list again without losing the
    // key it was given.
    Event<const EventKey&> OnClickTab;

    void LoadContents(const std::optional<EventKey>& initialEvent);
    // The index counts tabs from 0, without the titles between them.
    void HandleOnSelectTab(int index);

    // Ends the subscription, so that the group cannot call a list that is gone.
    void OnDestroy() override { _selections.Dispose(); }
    static void Describe(ComponentRecord<UIEventTabListPresenter>& record);

private:
    void Clear();
    void AddSection(const EventTabInfo& section, const std::vector<EventKey>& events);
    void ScrollTo(const Framework::UIElementTabButton& tab) const;

    Handle<ScrollRect> _scrollRect;
    Handle<Framework::UIElementTabButtonGroup> _tabButtonGroup;
    Handle<UIEventTabTitlePresenter> _titleTemplate;
    Handle<UIEventTabCellPresenter> _cellTemplate;
    const EventTableContainer* _tables = nullptr;
    const EventConditionChecker* _eventConditions = nullptr;
    const TextRepo* _textRepo = nullptr;
    Container* _container = nullptr;

    // In the order of the tabs.
    std::vector<EventKey> _eventKeys;
    // Not owned: they point into the cells under the group and are valid until Clear destroys
    // those.
    std::vector<Framework::UIElementTabButton*> _tabs;
    Subscription _selections;
};

}
