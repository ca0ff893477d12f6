/*
 * Works the debug prompts as a person would: a question opens a window under the prompt layer,
 * typing or a click answers it, and the waiting task then gets its result. The fixture installs
 * the whole interface first, because the windows live in the layer bound as "PromptRoot", and
 * binds the window factory and the prompt after it. Tests start a question, find its window
 * through Window and compare what the task yields. A window that goes away without an answer
 * cancels its task.
 */
#include "Framework/System/DebugPrompt/DebugPrompt.h"

#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Engine/Input/SyntheticInput.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/ListView.h"
#include "Framework/System/DebugPrompt/DebugPromptViews.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Framework/System/Tests/SystemTest.h"

namespace Nimb::Framework {

class DebugPrompts : public SystemTest {
protected:
    DebugPrompts() {
        SystemInstaller::InstallInterface(container);
        container.BindInterfacesSingle<DebugPromptFactory>();
        container.BindInterfacesSingle<DebugPrompt>();
    }
    template <class View>
    View* Window() {
        Frames(3);
        // Null if no such window is open, which the tests use to check that one has closed. The
        // frames before it give a window time to open or to go.
        return container.Resolve<RectTransform>("PromptRoot").GetComponentInChildren<View>();
    }
    // The question has been asked by the time this runs, since it is an argument. The first look
    // is there just to wait until the window is open and its field has the focus, as typed text
    // goes there. Leaving the field is what sends the answer off.
    template <class T>
    Task<T> Answer(Task<T> question, const std::string& text) {
        Window<DebugPromptTextView>();
        SyntheticInput::Type(text);
        Frames(1);
        Window<DebugPromptTextView>()->InputText().DeactivateInputField();
        Frames(3);
        EXPECT_FALSE(Window<DebugPromptTextView>());
        return question;
    }
    IDebugPrompt& Prompt() { return container.Resolve<IDebugPrompt>(); }
};

TEST_F(DebugPrompts, TakeTypedAnswers) {
    const Task<std::string> name = Prompt().PromptStringAsync("Name?");
    auto* window = Window<DebugPromptTextView>();
    ASSERT_TRUE(window && window->InputText().IsFocused());
    EXPECT_EQ("Name?", window->GetComponentInChildren<UIText>()->Text);
    // The text did not stay where it was before the window had its size.
    EXPECT_EQ(Vector2::Zero, window->InputText().TextGraphic->Rectangle().AnchoredPosition());
    EXPECT_EQ("Mypo", Answer(name, "Mypo").GetResult());
    // An empty text is an answer like any other and doesn't cancel the question.
    EXPECT_EQ("", Answer(Prompt().PromptStringAsync(""), "").GetResult());

    // Blanks around a number are allowed. For yes or no, any typed number but 0 tried here means
    // yes, so -1 gives true. Empty text is no number and throws when the result is fetched,
    // instead of passing as 0.
    EXPECT_EQ(-42, Answer(DebugPromptUtils::PromptIntAsync(Prompt(), "Number?"), " -42 ").GetResult());
    EXPECT_TRUE(Answer(DebugPromptUtils::PromptBoolAsync(Prompt(), "Really?"), "-1").GetResult());
    EXPECT_FALSE(Answer(DebugPromptUtils::PromptBoolAsync(Prompt(), "Really?"), "0").GetResult());
    EXPECT_THROW(Answer(DebugPromptUtils::PromptIntAsync(Prompt(), "Number?"), "").GetResult(), FormatException);
}

TEST_F(DebugPrompts, TakeTheFirstChoice) {
    const Task<int> choice = Prompt().PromptSelectionAsync("Which?", {"one", "two", "three"});
    const auto* window = Window<DebugPromptSelectionView>();
    const auto* list = window->GetComponentInChildren<ListView>();
    ASSERT_EQ(3, list->ShownItemCount());
    EXPECT_EQ("two", list->ShownItem(1).GetComponentInChildren<UIText>()->Text);
    // Both clicks come before the next frame, while the window is still there. The first one
    // counts, and the result is its index from zero: "two" is 1.
    list->ShownItem(1).GetComponentInChildren<Button>()->Click();
    list->ShownItem(2).GetComponentInChildren<Button>()->Click();
    EXPECT_FALSE(Window<DebugPromptSelectionView>());
    EXPECT_EQ(1, choice.GetResult());
}

TEST_F(DebugPrompts, EndWithTheirWindows) {
    // A question without choices still opens its window, so that it can be closed.
    const Task<int> choice = Prompt().PromptSelectionAsync("Which?", {});
    Window<DebugPromptSelectionView>()->HandleOnClickClose();
    const Task<std::string> text = Prompt().PromptStringAsync("Name?");
    // Destroys the window without going through its close button. The task must end here as well,
    // or whoever awaits it would wait for good.
    DestroyImmediate(&Window<DebugPromptTextView>()->Owner());
    Frames(2);
    EXPECT_THROW(choice.GetResult(), OperationCancelledException);
    EXPECT_THROW(text.GetResult(), OperationCancelledException);
    EXPECT_EQ("", TakeLog());
}

TEST_F(DebugPrompts, HaveWholeWindows) { EXPECT_THAT(FindScreenFaults(container), testing::IsEmpty()); }

}
