#include "Engine/Native/Ads/AppsFlyer.h"
#include "Engine/Native/Ads/RewardedAds.h"
#include "Engine/Native/Push/Notifications.h"
#include "Engine/Native/Sharing/Gallery.h"
#include "Engine/Native/Sharing/QrCode.h"
#include "Engine/Native/Sharing/ShareSheet.h"
#include "Engine/Native/Tests/NativeTest.h"
#include "Engine/Rendering/Texture.h"

namespace Nimb::Engine {

TEST_F(NativeTest, AdsEndWithTheReward) {
    Lines told;
    Subscriptions subscriptions;
    RewardedAds::AdEvents& events = RewardedAds::Events();
    const auto note = [&](auto& event, const char* name) {
        subscriptions += event.Subscribe([&told, name](const auto&...) { told.emplace_back(name); });
    };
    note(events.Loaded, "loaded");
    note(events.Displayed, "displayed");
    note(events.RewardReceived, "reward");
    note(events.Hidden, "hidden");
    note(events.DisplayFailed, "failed");
    RewardedAds::Show("unit", "mail");
    RewardedAds::Load("unit");
    EXPECT_THAT(told, IsEmpty());
    FrameLoop::Run(0.01f);
    EXPECT_TRUE(RewardedAds::IsReady("unit"));
    RewardedAds::Show("unit", "mail");
    FrameLoop::Run(0.01f);
    EXPECT_THAT(told, ElementsAre("failed", "loaded", "displayed", "reward", "hidden"));
    EXPECT_FALSE(RewardedAds::IsReady("unit"));
}

TEST_F(NativeTest, LinksWaitForTheStart) {
    struct Receiver : Object, IAppsFlyerConversionData {
        void onConversionDataSuccess(const std::string&) override {}
        void onConversionDataFail(const std::string&) override {}
        void onAppOpenAttribution(const std::string& data) override { opened.push_back(data); }
        void onAppOpenAttributionFailure(const std::string&) override {}
        Lines opened;
    } receiver;
    AppsFlyer::OpenLink("https://go?deep_link_action=profile&deep_link_value=x%3D");
    AppsFlyer::initSDK("key", "", receiver);
    FrameLoop::Run(0.01f);
    EXPECT_THAT(receiver.opened, IsEmpty());
    AppsFlyer::startSDK();
    EXPECT_TRUE(AppsFlyer::IsReady());
    FrameLoop::Run(0.01f);
    EXPECT_THAT(receiver.opened, ElementsAre(R"({"link":"https://go?deep_link_action=profile&deep_link_value=x%3D",)"
                                             R"("deep_link_action":"profile","deep_link_value":"x%3D"})"));
}

TEST_F(NativeTest, SavedPicturesReplaceNone) {
    std::vector<std::filesystem::path> saved;
    const auto note = [&](const std::filesystem::path& path) { saved.push_back(path); };
    for (const Color32 color : {Color32{255, 0, 0, 255}, Color32{0, 255, 0, 255}}) {
        const Texture2D picture(Image(3, 2, color));
        EXPECT_EQ(Gallery::Permission::Granted, Gallery::SavePicture(picture, "LUMARET", "Image.png", note));
        EXPECT_TRUE(StepUntil([&, count = saved.size()] { return saved.size() > count; }));
    }
    const std::filesystem::path album = folder / "Pictures/LUMARET";
    EXPECT_THAT(saved, ElementsAre(album / "Image.png", album / "Image (2).png"));
    EXPECT_EQ(Image(3, 2, {255, 0, 0, 255}), ReadImageFile(album / "Image.png"));
    Gallery::SaveVideo(folder / "missing.mp4", "LUMARET", "Film.mp4", note);
    EXPECT_TRUE(StepUntil([&] { return saved.size() == 3; }));
    EXPECT_TRUE(saved.back().empty());
    EXPECT_FALSE(std::filesystem::exists(album / "Film.mp4"));
}

TEST_F(NativeTest, SharedPicturesAreShownInTheirFolder) {
    // Stands in for the program that opens things on a desktop.
    const std::string path = getenv("PATH");
    Write("xdg-open", "#!/bin/sh\nprintf %s \"$1\" > \"" + (folder / "opened").string() + "\"\n");
    std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
    setenv("PATH", (folder.string() + ":" + path).c_str(), 1);
    std::string target;
    ShareSheet::SharePicture(Texture2D(Image(1, 1)), "Image.png",
                             [&](ShareSheet::Result result, const std::string& where) {
                                 EXPECT_EQ(ShareSheet::Result::Shared, result);
                                 target = where;
                             });
    EXPECT_TRUE(StepUntil([&] { return !target.empty(); }));
    EXPECT_TRUE(StepUntil([&] {
        return std::filesystem::exists(folder / "opened") && std::filesystem::file_size(folder / "opened") > 0;
    }));
    std::string opened;
    std::getline(std::ifstream(folder / "opened"), opened);
    EXPECT_EQ(folder / "Pictures/LUMARET", opened);
    setenv("PATH", path.c_str(), 1);
}

TEST_F(NativeTest, QrCodesStandUpright) {
    // The smallest code: 21 modules and a border of 4 on each side.
    const Image code = MakeQrCode("lumaret");
    ASSERT_EQ(29 * 8, code.Width);
    const auto isDark = [&](int column, int row) {
        return code.At(column * 8 + 4, code.Height - 1 - row * 8 - 4).r == 0;
    };
    // The large squares stand in all corners but the lower right one.
    const auto isSquare = [&](int column, int row) {
        bool whole = true;
        for (int i = 0; i < 7; ++i)
            whole &= isDark(column + i, row) && isDark(column, row + i) && isDark(column + i, row + 6);
        return whole && !isDark(column + 1, row + 1) && isDark(column + 3, row + 3);
    };
    EXPECT_TRUE(isSquare(4, 4));
    EXPECT_TRUE(isSquare(18, 4));
    EXPECT_TRUE(isSquare(4, 18));
    EXPECT_FALSE(isSquare(18, 18));
    EXPECT_FALSE(isDark(3, 4));
    EXPECT_LT(MakeQrCode(std::string(100, 'a')).Width, MakeQrCode(std::string(100, 'a'), QrLevel::M).Width);
    EXPECT_THROW(MakeQrCode(""), ArgumentException);
    EXPECT_THROW(MakeQrCode(std::string(5000, 'a')), ArgumentException);
}

TEST_F(NativeTest, NotificationsLeaveWhenTheirTimeHasCome) {
    NotificationFile file;
    file.Notifications = {{1, 0, "past", ""}, {2, 4'000'000'000'000, "future", ""}};
    file.Save();
    Notifications::RemoveDisplayed();
    ASSERT_EQ(1, NotificationFile::Load().Notifications.size());
    EXPECT_EQ(2, NotificationFile::Load().Notifications[0].Id);
}

}
