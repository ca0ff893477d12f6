/*
 * Declares what a row of the settings list is given and the three kinds of rows that show it: one
 * that folds a team, one with options and one with a slider. The list calls Init once and
 * LoadContents whenever an item gets another row. Rows speak to the map through Store and to the
 * list through the Listener.
 */
#pragma once

#include <functional>
#include <optional>

#include "Engine/Interface/InputField.h"
#include "Engine/Interface/Slider.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Features/MultiPlay/Model/Settings/PlaySettingProperties.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Game {

// The settings of the whole map come first, as group 0, then those of each team below a row that folds them.
struct PlaySettingRow {
    // For a team this is its number, starting at 1.
    int GroupIndex = 0;
    // Nothing for the row that folds a group.
    std::optional<PlaySettingParsedKey> Key = {};
    // Borrowed from the setting properties, and null when there is no key.
    const IPlaySettingProperty* Property = nullptr;
    // On the row that folds a group, this tells whether the group is open.
    bool IsActive = true;
};

class PlaySettingRowItemBase : public Component {
public:
    struct Listener {
        std::function<void(int groupIndex)> OnToggleFoldout;
        // The number of teams has changed.
        std::function<void()> OnRequestRefresh;
    };

    // Keeps the address, so the listener must outlive the row.
    void Init(const Listener& listener) { _listener = &listener; }
    // Overrides call the base first, because they rely on _row.
    virtual void LoadContents(const PlaySettingRow& row);
    static void Describe(ComponentRecord<PlaySettingRowItemBase>& record);

protected:
    void Store(std::string value);

    Handle<UIText> _title;
    PlayMapEdited* _playMap = nullptr;
    const TextRepo* _textRepo = nullptr;
    SignalBus* _signalBus = nullptr;
    const Listener* _listener = nullptr;
    // A copy, as the list rebuilds its own rows while this one is shown.
    PlaySettingRow _row;
};

class UIPlaySettingFoldoutRow : public PlaySettingRowItemBase {
public:
    void LoadContents(const PlaySettingRow& row) override;
    void OnToggleFoldout() { _listener->OnToggleFoldout(_row.GroupIndex); }
    static void Describe(ComponentRecord<UIPlaySettingFoldoutRow>& record);

private:
    // Whether the group is open.
    Handle<Framework::SimpleFSMController> _fsmController;
};

class UIPlaySettingSelectorRow : public PlaySettingRowItemBase {
public:
    void LoadContents(const PlaySettingRow& row) override;
    void OnClick();
    static void Describe(ComponentRecord<UIPlaySettingSelectorRow>& record);

private:
    std::string GetText(int index) const;
    Task<> ChooseAsync();

    Handle<UIText> _selected;
    SelectPopupOpener* _selectPopupOpener = nullptr;
    // The index of the chosen option, not its text.
    int _value = 0;
    OneFlow _flow;
};

class UIPlaySettingSliderRow : public PlaySettingRowItemBase {
public:
    void LoadContents(const PlaySettingRow& row) override;
    void OnAwake() override;
    static void Describe(ComponentRecord<UIPlaySettingSliderRow>& record);

private:
    void HandleOnSlide(float value) { Take(static_cast<int>(value)); }
    // What is no number is taken back.
    void HandleOnEndEdit(std::string text);
    void Take(int value);
    void Show() const;

    Handle<Slider> _slider;
    Handle<InputField> _inputField;
    // The last value loaded or taken, against which Take tells whether anything has changed.
    int _value = 0;
};

}
