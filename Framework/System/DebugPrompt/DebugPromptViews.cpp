/*
 * Fills the two prompt windows and reports what is chosen in the list. Init hands the choices to a
 * list view, which asks for rows by index, and a click on a row passes its index to the callback.
 * Closing destroys the window without calling anything back, and whoever waits for an answer
 * notices the destruction.
 */
#include "Framework/System/DebugPrompt/DebugPromptViews.h"

#include "Base/Interface/Buttons.h"
#include "Base/Interface/Texts.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/ListView.h"

namespace Nimb::Framework {

namespace {

// Its template has its name.
class PromptChoice_LoopItem : public Component {
public:
    static void Describe(ComponentRecord<PromptChoice_LoopItem>& record) {
        // OnGetItemByIndex looks for a button in each row and uses it unchecked.
        record.Requires<Button>();
        record.Field("_choice", &PromptChoice_LoopItem::_choice);
    }

private:
    Handle<UIText> _choice;
};

// The names of both screens are also the keys by which the prompt factory loads them, so they have
// to change together.
const RegisterScreen<DebugPromptTextView> registeredDebugPromptTextView("PromptText", ScreenKind::Popup);
const RegisterScreen<DebugPromptSelectionView> registeredDebugPromptSelectionView("PromptSelection", ScreenKind::Popup);

}

void DebugPromptTextView::SetTitle(const std::string& title) { SetText(_title, title); }
void DebugPromptTextView::HandleOnClickClose() { Destroy(&Owner()); }
// Lets the user type at once, without tapping the field first.
void DebugPromptTextView::OnStart() { _inputText->ActivateInputField(); }

void DebugPromptTextView::Describe(ComponentRecord<DebugPromptTextView>& record) {
    using Self = DebugPromptTextView;
    record.Fields<&Self::_title, &Self::_inputText>();
    record.Operations<&Self::HandleOnClickClose>();
}

void DebugPromptSelectionView::SetTitle(const std::string& title) { SetText(_title, title); }
void DebugPromptSelectionView::HandleOnClickClose() { Destroy(&Owner()); }

void DebugPromptSelectionView::Init(std::vector<std::string> choices, OnSelect onSelect) {
    // Choices and callback are stored before the list is initialised, since the list may ask for
    // rows right away and these read both.
    _choices = std::move(choices);
    _onSelect = std::move(onSelect);
    _loopListView->Initialize(static_cast<int>(_choices.size()),
                              [this](ListView& view, int index) { return OnGetItemByIndex(view, index); });
}

ListViewItem* DebugPromptSelectionView::OnGetItemByIndex(ListView& listView, int index) const {
    if (index < 0) return nullptr;
    // Has to be the name of the row's template, which is that of the class above.
    ListViewItem& row = listView.NewListViewItem("PromptChoice_LoopItem");
    // Inactive children are searched too, so a row that is not shown yet can be filled. An index
    // past the end throws.
    row.GetComponentInChildren<UIText>(Inactive::Included)->Text = _choices.at(static_cast<std::size_t>(index));
    // The index is copied into the handler, so each row reports the choice it was last filled
    // with.
    SetOnClick(*row.GetComponentInChildren<Button>(Inactive::Included), [this, index] { _onSelect(index); });
    return &row;
}

void DebugPromptSelectionView::Describe(ComponentRecord<DebugPromptSelectionView>& record) {
    using Self = DebugPromptSelectionView;
    record.Fields<&Self::_title>();
    // Ties the list to the kind of row that it is made of.
    record.Field<&Self::_loopListView>().With(MadeOf<PromptChoice_LoopItem>());
    record.Operations<&Self::HandleOnClickClose>();
}

}
