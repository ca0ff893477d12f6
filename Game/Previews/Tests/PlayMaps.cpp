/*
 * Tests the texture repository of play maps against a test HTTP server, which counts how often a
 * picture is fetched. A test asks through Get, which runs frames until the task ends, and lets
 * time go by through Pass, which ticks the repository. Widths tell the pictures apart: 8 from the
 * server, 4 set by hand, 2 after a failed download.
 */
#include "Engine/Rendering/Image.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Web/Tests/HttpServer.h"
#include "Game/Previews/PlayMaps/PlayMapTextureRepo.h"
#include "Game/Previews/Tests/ViewTest.h"

namespace Nimb::Game {

class PlayMapPictures : public ViewTest {
protected:
    PlayMapPictures() {
        const std::vector<std::uint8_t> file = EncodeJpeg(Image(8, 8), 90);
        server.Answer("/map.jpg", {.Body = {file.begin(), file.end()}});
    }
    static std::shared_ptr<Texture> Finish(const Task<std::shared_ptr<Texture>>& task) {
        // Frames of no length let the download go on without moving the clock that Pass waits for.
        for (int frame = 0; frame < 10000000 && !task.IsCompleted(); ++frame) Frames(1, 0);
        return task.GetResult();
    }
    std::shared_ptr<Texture> Get(PlayMapGuid map, const std::string& path = "/map.jpg") {
        return Finish(pictures.GetTextureAsync(map, server.Url(path)));
    }
    void Pass(int seconds) {
        for (const double end = Time::UnscaledNow() + seconds; Time::UnscaledNow() < end;) {
            Time::BeginFrame(0.25f);
            pictures.Tick();
        }
    }
    std::size_t Downloads() const { return server.Requests().size(); }

    HttpServer server;
    PlayMapTextureRemoveIgnoreFlag flag;
    PlayMapInfoRecordSet ownMaps;
    PlayMapTextureRepo pictures{flag, ownMaps};
    const PlayMapGuid map{Guid::New()};
};

TEST_F(PlayMapPictures, ComeOnceForAllWhoAskAndGoWhenNobodyHasAskedForLong) {
    const auto first = pictures.GetTextureAsync(map, server.Url("/map.jpg"));
    const auto second = pictures.GetTextureAsync(map, server.Url("/map.jpg"));
    EXPECT_EQ(Finish(first), Finish(second));
    EXPECT_EQ(8, Get(map)->Width());
    EXPECT_EQ(1u, Downloads());

    flag.Set("a list of maps");
    Pass(1300);
    flag.Unset("a list of maps");
    Pass(50);
    Get(map);
    EXPECT_EQ(1u, Downloads()) << "Lists keep their pictures, and a minute longer.";
    const std::shared_ptr<Texture> shown = Get(map);
    // 670 seconds without a request outlast the repository's hold, so the next Get downloads again
    // although shown keeps the old texture alive.
    Pass(670);
    EXPECT_NE(shown, Get(map)) << "Whoever shows it still does.";
    EXPECT_EQ(8, shown->Width());
    EXPECT_EQ(2u, Downloads());
}

TEST_F(PlayMapPictures, ThatFailedAreAskedForAgainAfterAMinute) {
    EXPECT_EQ(2, Get(map, "/late.jpg")->Width());
    EXPECT_THAT(TakeLog(), testing::HasSubstr("GetTexture Fail => url : " + server.Url("/late.jpg")));
    // The failure is kept for the map and not for the address, so even a good address brings no
    // second request before the minute is over.
    Get(map, "/map.jpg");
    EXPECT_EQ(1u, Downloads());
    Pass(61);
    EXPECT_EQ(8, Get(map)->Width());
}

TEST_F(PlayMapPictures, OfOwnMapsStayAndTheNewestCounts) {
    const auto own = std::make_shared<PlayMapInfoRecord>();
    own->PlayMapGuid = map;
    ownMaps.Add(own);
    // Still on its way when AddMyMapTexture is called, so it has to end with taken and not with
    // the download.
    const auto late = pictures.GetTextureAsync(map, server.Url("/map.jpg"));
    const auto taken = std::make_shared<Texture2D>(4, 4);
    pictures.AddMyMapTexture(map, taken);
    EXPECT_EQ(taken, Finish(late));
    Pass(700);
    EXPECT_EQ(taken, Get(map));
}

}
