/*
 * Runs a story script in a panel, one spoken line at a time. Begin compiles the script anew, and
 * Continue takes the next line, splits it into speaker and message and refreshes the list of
 * answers. A click on an answer goes from its cell back to the panel, which tells the story and
 * continues. All of it works on the one _story, which Begin replaces.
 */
#include "Engine/Core/Text.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Stories/Story.h"
#include "Engine/Stories/StoryCompiler.h"
#include "Samples/Interface.h"
#include "Samples/Portrait.h"

// A conversation that a story script leads, with answers to choose from.
namespace Nimb::Samples {

using namespace Engine;

namespace {

// Each printed line needs the form "Name: text", because Continue splits it there. The answers
// stand in square brackets, so choosing one prints no line without a name.
constexpr const char* script = R"(
VAR rolls = 0
-> bakery

=== bakery ===
Mira: Good morning! The first rolls are just out of the oven.
Mira: How many may it be today?
-> counter

= counter
* [One, please.]
    ~ rolls = 1
* [A dozen! The harbour crew is hungry.]
    ~ rolls = 12
+ {counter < 3} [What smells so good?]
    Mira: {Cinnamon.|Still the cinnamon.} It always gets them.
    -> counter
-   Mira: {rolls > 1: Twelve warm rolls, and one for the way.|One warm roll. Small joys are the best ones.}
    -> farewell

=== farewell ===
Mira: See you tomorrow!
-> END
)";

class UIDialogueChoiceCell : public Component {
public:
    Event<int> OnClick;

    void LoadContents(const StoryChoice& choice) {
        _index = choice.Index;
        _answerText->Text = choice.Text;
    }
    void HandleOnClick() { OnClick(_index); }

    static void Describe(ComponentRecord<UIDialogueChoiceCell>& record) {
        using Self = UIDialogueChoiceCell;
        record.Fields<&Self::_answerText>();
        record.Operations<&Self::HandleOnClick>();
    }

private:
    Handle<UIText> _answerText;
    int _index = 0;
};

class UIDialoguePanelPresenter : public Component {
public:
    void OnStart() override {
        _portrait->Sprite = PortraitOf(0);
        // The list has to be ready before Begin, which already sets its item count.
        _choiceList->Initialize(0, [this](ListView& list, int index) { return MakeChoice(list, index); });
        Begin();
    }
    void HandleOnClickNext() { Continue(); }
    void HandleOnClickAgain() { Begin(); }

    static void Describe(ComponentRecord<UIDialoguePanelPresenter>& record) {
        using Self = UIDialoguePanelPresenter;
        record.Fields<&Self::_titleText, &Self::_portrait, &Self::_messageText>();
        record.Field<&Self::_choiceList>().With(MadeOf<UIDialogueChoiceCell>());
        record.Operations<&Self::HandleOnClickNext, &Self::HandleOnClickAgain>();
    }

private:
    void Begin() {
        _story = CompileStory(script);
        Continue();
    }
    void Continue() {
        // With nothing left to print, the last line stays and only the answers are refreshed.
        if (_story->CanContinue()) {
            const std::string line(Trim(_story->Continue()));
            // In "Mira: See you tomorrow!" the colon is at 4, so the message starts at 6.
            const std::size_t colon = line.find(": ");
            _titleText->Text = line.substr(0, colon);
            _messageText->Text = line.substr(colon + 2);
        }
        // Set before the item count, as MakeChoice reads from _choices.
        _choices = _story->CurrentChoices();
        _choiceList->SetItemCount(static_cast<int>(_choices.size()));
    }
    ListViewItem* MakeChoice(ListView& list, int index) {
        ListViewItem& item = list.NewListViewItem();
        auto& cell = *item.GetComponent<UIDialogueChoiceCell>();
        // Cells are used again, so each subscribes only once; a second subscription would make one
        // click choose twice. The cell passes the index it was last loaded with.
        if (!std::exchange(item.IsInitialized, true)) {
            _subscriptions += cell.OnClick.Subscribe([this](int chosen) {
                _story->Choose(chosen);
                Continue();
            });
        }
        cell.LoadContents(_choices[static_cast<std::size_t>(index)]);
        return &item;
    }

    Handle<UIText> _titleText;
    Handle<UIImage> _portrait;
    Handle<UIText> _messageText;
    Handle<ListView> _choiceList;
    std::unique_ptr<Story> _story;
    std::vector<StoryChoice> _choices;
    Subscriptions _subscriptions;
};

const RegisterScreen<UIDialoguePanelPresenter> registeredUIDialoguePanelPresenter("UIDialoguePanel");

}

}
