/*
 * Lets account flows run in tests without a player or a real restart. A flow asks through
 * Questions, which notes the question and replies at once, and restarts through Restarts, which
 * counts. A test starts the flow, lets End step the frames until it is over, and compares the text
 * it gets with what was asked.
 */
#pragma once

#include <deque>

#include "Base/Scenes/IGameSceneLoader.h"
#include "CorvishSDK/Account/Tests/AccountTest.h"
#include "CorvishSDK/Core/LocalizationManager.h"
#include "Framework/System/IPrompt.h"
#include "Game/Accounts/Fwd.h"
#include "Game/Accounts/SettingsWraps.h"

namespace Nimb::Game {

using testing::ElementsAre;
using testing::HasSubstr;

// Notes what the player is asked, by the button or the title, and gives the answers in their order. Without one it is
// yes.
struct Questions : Object, IPrompt {
    std::string operator[](const TextKey& key) const override {
        return CorvishSDK::LocalizationManager::GetLocalizedValue(std::string(key.Text()));
    }
    Task<> PromptAsync(std::string title, std::string message) override { return Ask(title + ": " + message); }
    Task<> PromptAsync(std::string title, std::string, std::string) override { return Ask(title); }
    Task<> PromptWithSubDescriptionAsync(std::string title, std::string, std::string sub, std::string) override {
        return Ask(title + ": " + sub);
    }
    Task<bool> PromptYesNoWithSubDescriptionAsync(std::string title, std::string, std::string sub, std::string,
                                                  std::string) override {
        return Answer(title + ": " + sub);
    }
    Task<bool> PromptYesNoAsync(std::string title, std::string) override { return Answer(title); }
    Task<bool> PromptYesNoAsync(std::string title, std::string, std::string, std::string) override {
        return Answer(title);
    }

    Task<> Ask(const std::string& question) {
        Asked.push_back(question);
        // Runs before the flow gets its reply, so a test can change the server's answer in time
        // for the next try.
        if (OnAsked) OnAsked();
        return {};
    }
    Task<bool> Answer(const std::string& question) {
        Ask(question);
        // Read after Ask, so OnAsked may still add an answer. With {false} the first question gets
        // no and later ones yes.
        const bool answer = Answers.empty() || Answers.front();
        if (!Answers.empty()) Answers.pop_front();
        return Task<bool>::FromResult(answer);
    }

    std::vector<std::string> Asked;
    std::deque<bool> Answers;
    std::function<void()> OnAsked;
};

struct Restarts : IGameSceneLoader {
    void RestartApp() override { ++Count; }
    int Count = 0;
};

class GameAccountTest : public CorvishSDK::AccountTest {
protected:
    // How a flow ended.
    template <class T>
    static std::string End(const Task<T>& task) {
        // "never" means that the task did not complete while stepping, an empty text that it ended
        // without an error, and other text describes the error.
        if (!StepUntil([&] { return task.IsCompleted(); })) return "never";
        return task.Error() ? DescribeError(task.Error()) : "";
    }

    Questions prompt;
    Restarts restarts;
    CorvishLocalization localization;
    // Declared after the localization it refers to, and so destroyed before it.
    RegisterLocalization registered{localization};
};

}
