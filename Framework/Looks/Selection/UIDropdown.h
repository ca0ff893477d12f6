#pragma once

#include <utility>
#include <vector>

#include "Engine/Interface/Toggle.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// An entry, on the object of its toggle.
class UIDropdownItem : public Component {
public:
    Handle<UIText> Text;
    // What it stands for.
    int Data = 0;

    static void Describe(ComponentRecord<UIDropdownItem>& record);
};

// Shows the chosen entry, and the list of all of them while it is open.
class UIDropdown : public Component {
public:
    using UIDropdownEvent = ValueEvent<int>;
    static constexpr int _deselect = -1;

    // With the data of the entry, or -1 when nothing is chosen any more.
    UIDropdownEvent OnValueChanged;

    // Opens or closes the list.
    void OnClickCaption();
    void OnClickDeselect();

    void OnStart() override;
    // Whoever comes back to the screen finds the list closed.
    void OnDisable() override;
    static void Describe(ComponentRecord<UIDropdown>& record);

private:
    friend class DropdownLook;

    // Those that are active by now.
    void CollectItems();
    void HandleOnToggled(const Toggle& toggle);
    void SetValue(int value);
    void RefreshCaptions() const;
    const UIDropdownItem* FindItem(int value) const;

    // The captions for nothing chosen, for the closed and for the open list.
    Handle<UIText> _captionTextDefault;
    Handle<UIText> _captionTextNormal;
    Handle<UIText> _captionTextPress;
    Handle<SceneObject> _captionDefault;
    Handle<SceneObject> _captionNormal;
    Handle<SceneObject> _captionPress;
    Handle<ToggleGroup> _dropdownList;
    Handle<Toggle> _firstSelectToggle;
    int _value = _deselect;
    std::vector<std::pair<Handle<Toggle>, Handle<UIDropdownItem>>> _items;
};

}
