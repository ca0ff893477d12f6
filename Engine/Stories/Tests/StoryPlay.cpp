/*
 * Gives the story tests their common steps: compiling a source that must be sound, collecting the
 * errors of one that is not, and playing a story into a single string that can be compared.
 */
#include "Engine/Stories/Tests/StoryPlay.h"

#include <gtest/gtest.h>

namespace Nimb::Engine {

std::unique_ptr<Story> CompileSound(std::string_view source) {
    StoryCompilerOptions options;
    // Notes and warnings fail the test too, since the kind is ignored. ADD_FAILURE does not leave
    // the test, so the exception below does that when there is no story.
    options.ErrorHandler = [](const std::string& message, StoryMessageKind) { ADD_FAILURE() << message; };
    std::unique_ptr<Story> story = CompileStory(source, options);
    if (!story) throw StoryException("The story has errors.");
    return story;
}

std::string ErrorsOf(std::string_view source, IStoryFileHandler* files) {
    std::string errors;
    StoryCompilerOptions options;
    options.FileHandler = files;
    options.ErrorHandler = [&](const std::string& message, StoryMessageKind kind) {
        if (kind == StoryMessageKind::Error) errors += message + "\n";
    };
    // Checks on every use that a story is missing exactly when an error was reported.
    EXPECT_EQ(CompileStory(source, options) == nullptr, !errors.empty());
    return errors;
}

std::string Play(Story& story, std::vector<int> answers) {
    std::string text;
    for (std::size_t turn = 0;; ++turn) {
        while (story.CanContinue()) text += story.Continue();
        const std::vector<StoryChoice> choices = story.CurrentChoices();
        for (const StoryChoice& choice : choices) text += (choice.Index == 0 ? "[" : "|") + choice.Text;
        if (!choices.empty()) text += "]\n";
        // Tested after the text and the choices are added, so n answers give n + 1 stretches of
        // text and the last offer stays visible.
        if (turn == answers.size()) return text;
        story.Choose(answers[turn]);
    }
}

}
