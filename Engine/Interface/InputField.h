#pragma once

#include "Engine/Input/TextInput.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Engine/Interface/Selectable.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Interface/ValueEvent.h"

namespace Nimb::Engine {

enum class InputContentType { Standard, IntegerNumber };
enum class InputLineType { SingleLine, MultiLine };

// Plain rectangles, such as a caret and the background of selected text.
class TextMarks : public Graphic {
public:
    struct Mark {
        Rect Place;
        Engine::Color Color;
    };
    std::vector<Mark> Marks;

    void Populate(VertexList& vertices) override;
    static void Describe(ComponentRecord<TextMarks>& record);
};

// Lets the player type. All positions are in UTF-16 units.
class InputField : public Selectable,
                   public IInitializePotentialDragHandler,
                   public IBeginDragHandler,
                   public IDragHandler,
                   public IEndDragHandler,
                   public TextReceiver,
                   public ILayoutElement {
public:
    // Gives the character that enters the text in place of the typed one, or 0 to refuse it.
    using CharacterValidator = std::function<char16_t(const std::string& text, int index, char16_t added)>;

    Handle<UIText> TextGraphic;
    // Shows caret and selection, in the space of the text.
    Handle<TextMarks> Marks;
    // Shown while the text is empty. May be unassigned at any time.
    Handle<Graphic> Placeholder;
    InputContentType ContentType = InputContentType::Standard;
    InputLineType LineType = InputLineType::SingleLine;
    // The first tap selects all, so that what the player types takes the place of a proposal.
    bool SelectsAllOnFocus = false;
    CharacterValidator OnValidateInput;
    ValueEvent<std::string> OnValueChanged;
    ValueEvent<std::string> OnEndEdit;
    ValueEvent<std::string> OnSubmit;

    const std::string& Text() const { return _text; }
    // What the validator refuses is left out here as well.
    void SetText(const std::string& text);
    void SetTextWithoutNotify(const std::string& text);

    bool IsFocused() const { return _isFocused; }
    void ActivateInputField();
    void DeactivateInputField();
    int CaretPosition() const { return _caret; }
    void SetCaretPosition(int position);
    std::string SelectedText() const;

    void OnText(const std::string& text) override;
    void OnComposition(const std::string& text) override;
    void OnKeyStroke(KeyStroke stroke) override;

    float PreferredSize(Axis axis) const override;
    void OnPointerDown(PointerEventData& data) override;
    void OnInitializePotentialDrag(PointerEventData&) override {}
    void OnBeginDrag(PointerEventData&) override {}
    void OnDrag(PointerEventData& data) override;
    void OnEndDrag(PointerEventData&) override {}
    void OnDeselect() override { DeactivateInputField(); }
    void OnEnable() override;
    void OnLateUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<InputField>& record);

private:
    // From the first to behind the last selected character.
    struct Range {
        int Begin;
        int End;
    };
    Range Selection() const { return {std::min(_caret, _anchor), std::max(_caret, _anchor)}; }

    std::string Validated(const std::string& text) const;
    char16_t Validate(const std::u16string& text, int index, char16_t added) const;
    // Gives how many characters came in.
    int Replace(Range range, const std::string& text);
    void MoveCaret(int position, bool isSelecting);
    // What is being composed stays as it is.
    void LeaveComposition();
    int Step(int from, int direction) const;
    int StepLine(int direction) const;
    int LineEdge(bool isEnd) const;
    int CharacterAt(const PointerEventData& data) const;
    void Erase(int direction);
    void UseClipboard(Key key);
    void Show();
    void ShowMarks();
    void FollowCaret();

    std::string _text;
    int _caret = 0;
    // Where the selection began; the caret is its other end.
    int _anchor = 0;
    // What the player's input method is still putting together is already part of the text.
    int _compositionLength = 0;
    bool _isFocused = false;
    double _caretShownSince = 0;
};

}
