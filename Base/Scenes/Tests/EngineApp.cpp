#include "Base/Scenes/EngineApp.h"

#include <gtest/gtest.h>

#include "Engine/Core/Log.h"
#include "Engine/Objects/Application.h"

namespace Nimb::Base {

TEST(EngineApp, PassesOnWhatHappensToTheProgram) {
    std::vector<bool> focus;
    int warnings = 0;
    const Subscription focused =
        EngineApp::Instance().OnFocusChanged.Subscribe([&](bool has) { focus.push_back(has); });
    const Subscription low = EngineApp::Instance().OnLowMemory.Subscribe([&] { ++warnings; });
    Application::OnFocusChanged()(false);
    Application::OnFocusChanged()(true);
    Application::OnLowMemory()();
    EXPECT_EQ((std::vector{false, true}), focus);
    EXPECT_EQ(1, warnings);
}

TEST(ApplicationState, RemembersTheEnd) {
    int errors = 0;
    const Log::Listener listener([&](const LogLine&) { ++errors; });
    EXPECT_FALSE(ApplicationState::IsQuitting());
    Application::OnQuitting()();
    EXPECT_TRUE(ApplicationState::IsQuitting());
    EXPECT_EQ(0, errors);
    Application::OnQuitting()();
    EXPECT_EQ(1, errors);
    ApplicationState::SetIsQuitting(false);
}

}
