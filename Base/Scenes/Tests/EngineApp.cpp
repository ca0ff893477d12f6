/*
 * Checks that events of the program reach the subscribers of EngineApp, that released assets are
 * gone after a memory warning, and that the end of the program is remembered. The tests raise the
 * Application events by hand. They work on shared instances, so the subscriptions are held in
 * local variables and the quitting flag is put back.
 */
#include "Base/Scenes/EngineApp.h"

#include <gtest/gtest.h>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/TextAsset.h"
#include "Engine/Core/Log.h"
#include "Engine/Frame/Application.h"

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

struct OneText : IAssetLocator {
    // Gives the same single location whatever name or type is asked for.
    AssetLocations Locate(std::string_view, const std::type_info*) const override {
        const MakeAsset make = [](const FindAsset&) { return LoadedAsset(new TextAsset(""), Retirement()); };
        return {std::make_shared<AssetLocation>(
            AssetLocation{.Address = "text", .Kind = AssetKind::Find(typeid(TextAsset)), .Make = make})};
    }
};

TEST(EngineApp, UnloadsAssetsThatAreLetGoOf) {
    AssetCatalog& catalog = AssetCatalog::Instance();
    catalog.AddLocator(std::make_shared<OneText>());
    const Handle<TextAsset> text = catalog.Load<TextAsset>("text");
    Application::OnLowMemory()();
    // Nobody has released the text yet, so the first warning must leave it alive.
    ASSERT_TRUE(text);
    // The release comes from a subscriber, in the middle of the warning, and the text must be gone
    // when that call returns.
    const Subscription low = EngineApp::Instance().OnLowMemory.Subscribe([&] { catalog.Release(*text); });
    Application::OnLowMemory()();
    EXPECT_FALSE(text);
}

TEST(ApplicationState, RemembersTheEnd) {
    int errors = 0;
    const Log::Listener listener([&](const LogLine&) { ++errors; });
    EXPECT_FALSE(ApplicationState::IsQuitting());
    Application::OnQuitting()();
    EXPECT_TRUE(ApplicationState::IsQuitting());
    EXPECT_EQ(0, errors);
    // The end is announced a second time, which must log exactly one line.
    Application::OnQuitting()();
    EXPECT_EQ(1, errors);
    // The flag outlives the test, and while it is set a pool ignores whatever is returned to it.
    ApplicationState::SetIsQuitting(false);
}

}
