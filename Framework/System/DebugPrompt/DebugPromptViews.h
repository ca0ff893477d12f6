/*
 * Declares one window for typing a text and one for picking from a list. The first leaves it to
 * its user to listen to the input field, the second takes a callback through Init.
 */
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"

// The windows of the debug prompt. A window that is closed leaves its question unanswered.
namespace Nimb::Framework {

class DebugPromptTextView : public Component {
public:
    void SetTitle(const std::string& title);
    // The field belongs to the window, so do not keep the reference after the window is closed.
    InputField& InputText() const { return *_inputText; }
    void HandleOnClickClose();

    void OnStart() override;
    static void Describe(ComponentRecord<DebugPromptTextView>& record);

private:
    Handle<UIText> _title;
    Handle<InputField> _inputText;
};

class DebugPromptSelectionView : public Component {
public:
    using OnSelect = std::function<void(int index)>;

    void SetTitle(const std::string& title);
    // The callback gets an index into the choices, counted from 0.
    void Init(std::vector<std::string> choices, OnSelect onSelect);
    // Null for a negative index.
    ListViewItem* OnGetItemByIndex(ListView& listView, int index) const;
    void HandleOnClickClose();

    static void Describe(ComponentRecord<DebugPromptSelectionView>& record);

private:
    Handle<UIText> _title;
    Handle<ListView> _loopListView;
    // Kept for as long as the window, since rows are filled from it on request.
    std::vector<std::string> _choices;
    OnSelect _onSelect;
};

}
