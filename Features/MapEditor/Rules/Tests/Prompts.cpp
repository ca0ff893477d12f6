/*
 * Drives the prompts and pickers by typing and tapping. Each test starts a task, lets four frames
 * pass so that its popup is there, answers it, and then reads the task's result without awaiting
 * it. A task that was left with the back key ends as cancelled, unless a new object had already
 * been made by then.
 */
#include "Features/MapEditor/Rules/Parameters/SelectSharedObjectFlow.h"
#include "Features/MapEditor/Rules/Prompts/PlayMapNameInputPopupOpener.h"
#include "Features/MapEditor/Rules/Tests/RuleEditorTest.h"
#include "Features/MultiPlay/Model/Tokens/ConstantTokens.h"

namespace Nimb::Game {

class Prompts : public RuleEditorTest {
protected:
    static void Enter(const std::string& text) {
        SyntheticInput::Type(text);
        Frames(1);
        Tap("OK");
    }
    // The first stroke ends the typing.
    static void Leave() {
        PressBack();
        PressBack();
    }
    template <class T>
    static void ExpectCancelled(const Task<T>& task) {
        // GetResult throws what ended the task.
        EXPECT_THROW(task.GetResult(), OperationCancelledException);
    }
};

TEST_F(Prompts, AskForATextUntilTheServerTakesIt) {
    auto& inputs = editor.Resolve<PlayMapNameInputPopupOpener>();
    const auto text = inputs.PromptTextAsync("Text", "");
    Frames(4);
    Enter("Bad!");
    // The server refused the text, so the prompt stays and the task is still open.
    EXPECT_FALSE(text.IsCompleted());
    // Taps the field by the text still in it, so that the next letter is added: "Bad!" and "x"
    // make 5 characters.
    Tap("Bad!");
    Enter("x");
    EXPECT_EQ(5u, text.GetResult().size());

    const auto number = inputs.PromptNumberAsync("Number", 12);
    Frames(4);
    Enter("-3x");
    // The minus and the letter are dropped, and the 3 replaces the offered 12 instead of making
    // 123.
    EXPECT_EQ(3, number.GetResult()) << "He does not have to delete the old one.";
    const auto name = inputs.PromptNameAsync(TextKey("Name"), "Goal");
    Frames(4);
    Leave();
    ExpectCancelled(name);
}

TEST_F(Prompts, AskWhatANewTextSays) {
    auto& flow = editor.Resolve<SelectSharedObjectFlow>();
    PlayRuleConstantRepo& constants = Scene().RuleSet.Constants;
    // Goes as far as the name of the new text; the returned task then waits for the text itself.
    const auto name = [&](const char* newName) {
        auto text =
            flow.SelectConstantAsync<PlayConstantText>(ParameterType::Of<ConstTextToken>(), constants, {"Text"});
        Frames(4);
        // Looks for the label with its colour markup, as the widget holds it.
        Tap("<color=#1F6FB2>New</color>");
        EXPECT_TRUE(Find("Name of the new text"));
        Enter(newName);
        return text;
    };
    const auto written = name("Start");
    Enter("Go!");
    EXPECT_EQ("Go!", constants.Get<PlayConstantText>(written.GetResult()).Text);
    const auto left = name("End");
    Leave();
    // The constant exists from the moment it is named, so leaving the second prompt still gives
    // its id.
    EXPECT_FALSE(constants.Get(left.GetResult()).HasValue()) << "He can write it later.";
}

TEST_F(Prompts, GiveNewThingsAnIdThatTheirFamilyDoesNotKnow) {
    map.GlobalVariables.push_back(
        std::make_shared<PlayGlobalVariableEdited>(PlayVariableType::Bool, GlobalVariableKey(3), "Open"));
    auto& flow = editor.Resolve<SelectSharedObjectFlow>();
    const auto score = flow.SelectGlobalVariableAsync({"Score"});
    Frames(4);
    EXPECT_FALSE(Find("<color=#1F6FB2>Open</color>")) << "It is a switch.";
    Tap("<color=#1F6FB2>New</color>");
    Enter("Coins");
    // Key 3 is taken by the switch, which the list does not offer but which still counts for new
    // keys.
    EXPECT_EQ(GlobalVariableKey(4), score.GetResult());

    for (int i = 0; i < 6; ++i) {
        map.Events.push_back(std::make_shared<PlayEventEdited>(PlayMapEventType::HostMenu, PlayEventKey(i), "Menu"));
    }
    const auto menu = flow.SelectHostMenuAsync({"Menu"});
    Frames(4);
    EXPECT_FALSE(Find("<color=#1F6FB2>New</color>")) << "A room has place for six.";
    // Nothing is being typed here, so one stroke is enough.
    PressBack();
    ExpectCancelled(menu);
}

}
