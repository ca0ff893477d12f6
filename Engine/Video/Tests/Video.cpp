/*
 * Checks recording, writing, reading and playing of videos with real files and an offscreen
 * graphics context. The fixture owns the render target and steps the frame loop by hand; StepUntil
 * does so until awaited work is done. Record films two colours that swap places halfway and leaves
 * the path in the fixture, which removes the file afterwards. The tests cover playback,
 * cancelling, picture widths, unusable files and a source that changes while it is read.
 */
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Core/Log.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Video/VideoPlayer.h"
#include "Engine/Video/VideoReader.h"
#include "Engine/Video/VideoRecorder.h"
#include "Engine/Video/VideoWriter.h"

namespace Nimb::Engine {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr Color32 Red{255, 0, 0, 255};
constexpr Color32 Green{0, 255, 0, 255};

struct VideoTest : testing::Test {
    ~VideoTest() override {
        // Comes first, while the context, the target and the subscriptions still exist; members
        // are destroyed only after this body.
        FrameLoop::Shutdown();
        if (!path.empty()) std::filesystem::remove(path);
    }

    template <class Condition>
    static void StepUntil(Condition condition) {
        // The limit is real time, so a condition that never comes true fails the test instead of
        // blocking it. The ASSERT below leaves only this helper, and the test goes on after it.
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!condition() && std::chrono::steady_clock::now() < limit) FrameLoop::Run(0.01f);
        ASSERT_TRUE(condition());
    }

    // Below one colour, above another.
    void Paint(Color32 below, Color32 above) {
        Image image(64, 48, below);
        // Row 24 of 48 is the middle: pixels 1536 to 3071 take the second colour.
        for (int i = 64 * 24; i < 64 * 48; ++i) image.Pixels[static_cast<std::size_t>(i)] = above;
        const Texture2D texture(std::move(image));
        Graphics::Blit(&texture, &target);
    }
    // What a pixel looks like, roughly: encoding changes colours a little.
    static std::string Look(RenderTexture& texture, int y) {
        Graphics::SetActiveTarget(&texture);
        const Color32 color = GraphicsDevice::Current().ReadPixels(16, y, 1, 1).Pixels[0];
        Graphics::SetActiveTarget(nullptr);
        return Name(color);
    }
    static std::string Name(Color32 color) {
        // The gap between 80 and 180 leaves room for what encoding changes; a blend such as 128,
        // 128, 0 is "other".
        return color.r > 180 && color.g < 80 ? "red" : color.g > 180 && color.r < 80 ? "green" : "other";
    }

    void Record() {
        auto& recorder = SceneObject::Create<VideoRecorder>("Recorder");
        recorder.Source = &target;
        recorder.StartCapture();
        EXPECT_THROW(recorder.StartCapture(), InvalidOperationException);
        // However long they take, thirty pictures are a second.
        for (double begin = Time::Now(); Time::Now() < begin + 0.99;) {
            Time::Now() < begin + 0.49 ? Paint(Red, Green) : Paint(Green, Red);
            // The step of 0.3 has nothing to do with the real time that passes, so a recorder that
            // went by it would make a video of the wrong length.
            FrameLoop::Run(0.3f);
        }
        const Task<std::string> written = recorder.StopCaptureAsync();
        StepUntil([&] { return written.IsCompleted(); });
        path = written.GetResult();
    }

    // Declared first and so destroyed last, after the render target.
    std::unique_ptr<GraphicsContext> context = GraphicsContext::OpenOffscreen(64, 48);
    RenderTexture target{{64, 48}};
    std::string path;
    Subscriptions subscriptions;
};

TEST_F(VideoTest, WhatWasFilmedIsPlayedTheRightWayUp) {
    Record();
    auto& player = SceneObject::Create<VideoPlayer>("Player");
    RenderTexture screen({32, 24});
    player.Url = path;
    player.TargetTexture = &screen;
    std::vector<std::string> heard;
    subscriptions += player.Started.Subscribe([&] { heard.push_back("started"); });
    subscriptions += player.Ended.Subscribe([&] { heard.push_back("ended"); });
    player.Prepare();
    StepUntil([&] { return player.IsPrepared(); });
    EXPECT_NEAR(player.Length(), 1, 0.1);
    FrameLoop::Run(0.01f);
    EXPECT_FALSE(player.IsPlaying());

    player.Play();
    StepUntil([&] { return player.Time() > 0.2; });
    // The screen is 24 high, so 4 lies in the lower half and 20 in the upper. Down there red has
    // to come before green, as it was painted.
    StepUntil([&] { return Look(screen, 4) == "red"; });
    EXPECT_EQ(Look(screen, 20), "green");
    StepUntil([&] { return Look(screen, 4) == "green"; });
    StepUntil([&] { return !player.IsPlaying(); });
    EXPECT_THAT(heard, ElementsAre("started", "ended"));
    player.Play();
    // The second run adds another start and end to the two heard before.
    StepUntil([&] { return heard.size() == 4; });
}

TEST_F(VideoTest, LeavesNoFileWhenItIsCancelledBeforeAllIsWritten) {
    auto& recorder = SceneObject::Create<VideoRecorder>("Recorder");
    recorder.Source = &target;
    // The process number keeps test runs at the same time apart, as isThere looks through the
    // whole folder.
    recorder.FileNamePrefix = "Cancelled" + std::to_string(getpid());
    const auto isThere = [&] {
        return std::ranges::any_of(std::filesystem::directory_iterator(Paths::TemporaryCache()), [&](const auto& file) {
            return file.path().filename().string().starts_with(recorder.FileNamePrefix);
        });
    };
    recorder.StartCapture();
    StepUntil(isThere);
    const Task<std::string> written = recorder.StopCaptureAsync();
    // Cancelled after StopCaptureAsync has handed out its task: the task must still complete, but
    // with the exception instead of a path.
    recorder.CancelCapture();
    StepUntil([&] { return written.IsCompleted(); });
    EXPECT_THROW(written.GetResult(), OperationCancelledException);
    StepUntil([&] { return !isThere(); });
}

TEST_F(VideoTest, PicturesOfAnyWidthKeepTheirEdges) {
    path = std::filesystem::temp_directory_path() / "narrow-video.mp4";
    // The even widths from 530 = 33 * 16 + 2 to 550 meet each even remainder of 16, with 0 at 544.
    for (int width = 530; width <= 550; width += 2) {
        SCOPED_TRACE(width);
        Image image(width, 32, Green);
        for (int y = 0; y < image.Height; ++y) std::fill_n(&image.At(0, y), width / 2, Red);
        {
            // The inner block destroys the writer before the file is read back.
            VideoWriter writer(path, image.Width, image.Height, 30);
            for (int i = 0; i < 3; ++i) writer.Add(image, i);
            writer.Finish();
        }
        std::ifstream file(path);
        const auto picture = VideoReader(std::make_shared<std::string>(std::istreambuf_iterator<char>(file),
                                                                       std::istreambuf_iterator<char>()))
                                 .ReadUntil(1);
        ASSERT_TRUE(picture);
        for (int y = 0; y < image.Height; ++y) {
            ASSERT_EQ(Name(picture->Image.At(0, y)), "red") << y;
            ASSERT_EQ(Name(picture->Image.At(width - 1, y)), "green") << y;
        }
    }
}

TEST_F(VideoTest, AMissingOrBrokenVideoEndsAtOnce) {
    path = std::filesystem::temp_directory_path() / "broken-video.mp4";
    std::ofstream(path) << "This is no video.";
    for (const std::string& url : {std::string("/nowhere.mp4"), path}) {
        std::vector<std::string> logged;
        const Log::Listener listener([&](const LogLine& line) { logged.push_back(line.Text); });
        auto& player = SceneObject::Create<VideoPlayer>("Player");
        player.Url = url;
        // Shared, because the fixture's subscription outlives this round of the loop; failure and
        // its own subscription end with the round.
        auto ends = std::make_shared<int>(0);
        std::string failure;
        const Subscription failed = player.Failed.Subscribe([&](const std::string& reason) { failure = reason; });
        subscriptions += player.Ended.Subscribe([ends] { ++*ends; });
        // Looping must not keep a player going that has no reader.
        player.IsLooping = true;
        player.Play();
        StepUntil([&] { return *ends > 0; });
        EXPECT_TRUE(player.IsPrepared());
        EXPECT_FALSE(player.IsPlaying());
        EXPECT_THAT(logged, ElementsAre(HasSubstr(failure)));
        EXPECT_THAT(failure, HasSubstr("video"));
    }
}

TEST_F(VideoTest, StoppingWhileItIsReadForgetsIt) {
    Record();
    auto& player = SceneObject::Create<VideoPlayer>("Player");
    player.Url = path;
    player.Play();
    // The worker may still be reading the file; the raised _preparation makes PrepareAsync drop
    // its result.
    player.Stop();
    for (int i = 0; i < 30; ++i) FrameLoop::Run(0.01f);
    EXPECT_FALSE(player.IsPrepared());
    // Whoever is to play by itself does so as soon as it knows what.
    player.Url.clear();
    player.Prepare();
    StepUntil([&] { return player.IsPrepared(); });
    player.PlaysOnAwake = true;
    player.Url = path;
    StepUntil([&] { return player.Time() > 0.1; });
    player.Pause();
    player.Url = "/nowhere.mp4";
    player.Prepare();
    // Preparing the new address drops the old reader at once, before the worker finds out that the
    // file is missing.
    EXPECT_FALSE(player.IsPrepared());
    player.Url = path;
    player.Play();
    StepUntil([&] { return player.Time() > 0.1; });
    // Destroyed while it plays, so a read on its way may come back to a player that is gone.
    Destroy(&player.Owner());
    FrameLoop::Run(0.01f);
}

}

}
