#pragma once

#include <vector>

#include "Engine/Objects/EventList.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

class UIElementRadioItem : public Component {
public:
    void Invoke(bool shouldOn) const { (shouldOn ? _onEvent : _offEvent).Invoke(); }
    static void Describe(ComponentRecord<UIElementRadioItem>& record);

private:
    friend class RadioBuilder;

    EventList _onEvent;
    EventList _offEvent;
};

// Has at most one of its items on.
class UIElementRadioGroup : public Component {
public:
    int Count() const { return static_cast<int>(_radioItems.size()); }
    UIElementRadioItem& operator[](int index) const { return *_radioItems.at(static_cast<std::size_t>(index)); }
    auto begin() const { return _radioItems.begin(); }
    auto end() const { return _radioItems.end(); }

    void Select(int index) { Select(&(*this)[index]); }
    // Null selects none. An item of another group only turns the present one off.
    void Select(UIElementRadioItem* item);
    void Deselect();
    // Adds those below that are not in the list yet.
    void RegisterAllChildren();

    void OnStart() override;
    static void Describe(ComponentRecord<UIElementRadioGroup>& record);

private:
    friend class RadioBuilder;

    std::vector<Handle<UIElementRadioItem>> _radioItems;
    Handle<UIElementRadioItem> _initialSelection;
    Handle<UIElementRadioItem> _currentSelection;
};

}
