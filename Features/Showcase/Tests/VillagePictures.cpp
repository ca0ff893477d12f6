/*
 * Checks how pictures of villages are loaded, shared, kept and replaced. A local server delivers
 * the files and counts the requests, a faked answer supplies their addresses, and time passes only
 * as the tests run frames. Most tests ask the repo directly, the last two also watch a view that
 * takes its pictures from it.
 */
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Core/Log.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Web/Tests/HttpServer.h"
#include "Features/Showcase/Pictures/RepresentativeImageRepo.h"
#include "Features/Showcase/Pictures/UIRepresentativeImage.h"
#include "Model/Records/Cities/RepresentativeImageRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Network/Player/RepresentativeImageApi.h"
#include "Network/Requests/Tests/ApiTest.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

using Slot = RepresentativeImageSlotType;
namespace Rpcs = Protocol::Rpcs;

class VillagePictures : public Network::ApiTest {
protected:
    VillagePictures() {
        // Views made by CreateView get the repo from this container, so they share it with the
        // test.
        container.BindSingle(repo);
        Protocol::ProtoGetRepresentativeImageUrlRes urls;
        // Slot 0 has a picture, slot 1 an address for which the server has no file, and slot 2 has
        // no address at all.
        for (const auto& [slot, file] : {std::pair(0, "/wide.png"), std::pair(1, "/lost.png")}) {
            auto& image = *urls.add_representativeimageurls();
            image.set_slotid(slot);
            image.set_url(server.Url(file));
        }
        Answer(Rpcs::GetRepresentativeImageUrl, urls);
        // Wider than high, so that the width alone tells it from the picture of 10 by 20 in a
        // later test.
        const std::vector<std::uint8_t> wide = EncodePng(Image(20, 10));
        server.Answer("/wide.png", {.Body = std::string(wide.begin(), wide.end())});
    }

    // Loading goes on only while frames run, so they are run until the task is done. A task that
    // never ends would hang the test.
    template <class T>
    static T Finish(const Task<T>& task) {
        while (!task.IsCompleted()) FrameLoop::Run(0.01f);
        return task.GetResult();
    }
    UIRepresentativeImage& CreateView() {
        SceneObject& original = ReadTemplate("View", R"({"components":{"UIRepresentativeImage":{"_image":"Picture"}},
"children":{"Picture":{"components":{"RawImage":{}}}}})",
                                             [](std::string_view, const WantedObject&) { return nullptr; });
        return *Templates::Instantiate(original, nullptr, container).GetComponent<UIRepresentativeImage>();
    }
    // Runs quarter seconds, as many as are needed to reach the given time.
    static void Pass(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.25f) FrameLoop::Run(0.25f);
    }

    HttpServer server;
    UserRecord user{Mid("me"), "Otto", Level(3), SerialTag(4), {}};
    RepresentativeImageRecord own;
    Network::RepresentativeImageApi api{*sender};
    // The members above must stay above: the repo is built from user, own and api, and is
    // destroyed before them.
    Owned<RepresentativeImageRepo> held = MakeOwned<RepresentativeImageRepo>(user, own, api);
    RepresentativeImageRepo& repo = *held;
    Container container;
    const Mid ann{"ann"};
};

TEST_F(VillagePictures, OfOthersAreLoadedOnceAndStayAWhile) {
    const auto first = repo.GetImageAsync({ann, Slot::Representative});
    // Asked before the first one is finished, so both must end in a single request and the same
    // texture.
    const auto second = repo.GetImageAsync({ann, Slot::Representative});
    // Only a weak pointer is kept, so the picture is alive below because the repo holds it.
    std::weak_ptr<Texture2D> picture = Finish(first);
    EXPECT_EQ(20, picture.lock()->Width());
    EXPECT_EQ(picture.lock(), Finish(second));
    EXPECT_EQ(1, std::ssize(server.Requests()));
    // Slot 1 counts as existing since it has an address, even though its file cannot be loaded.
    EXPECT_EQ((std::vector{true, true, false}), Finish(repo.ExistUserRepresentativeImageAsync(ann)));
    // The address may have changed.
    EXPECT_EQ(3, Sent(Rpcs::GetRepresentativeImageUrl).slotids_size());
}

TEST_F(VillagePictures, OutliveWhateverShowsThemByFiveMinutes) {
    auto shown = Finish(repo.GetImageAsync({ann, Slot::Representative}));
    const std::weak_ptr<Texture2D> picture = shown;
    // Longer than five minutes, yet nothing may expire while the picture is still held here.
    Pass(400);
    shown.reset();
    // Counted from the release: 299 seconds are just short of the 300, and the 3 that follow go
    // past them.
    Pass(299);
    EXPECT_FALSE(picture.expired());
    Pass(3);
    EXPECT_TRUE(picture.expired());
}

TEST_F(VillagePictures, ThatCannotBeLoadedAreTriedAgain) {
    EXPECT_EQ(nullptr, Finish(repo.GetImageAsync({ann, Slot::Slot1})));
    // A failure is not remembered: the second attempt reaches the server again and makes two
    // requests.
    EXPECT_EQ(nullptr, Finish(repo.GetImageAsync({ann, Slot::Slot1})));
    EXPECT_EQ(2, std::ssize(server.Requests()));
    EXPECT_EQ(nullptr, Finish(repo.GetImageAsync({ann, Slot::Slot2})));
    // Without an address there is nothing to fetch, so the count stays at two.
    EXPECT_EQ(2, std::ssize(server.Requests()));
}

TEST_F(VillagePictures, GiveWayToNewerOnesOfTheSameSlot) {
    const std::vector<std::uint8_t> high = EncodePng(Image(10, 20));
    server.Answer("/high.png", {.Body = std::string(high.begin(), high.end())});
    UIRepresentativeImage& view = CreateView();
    const auto widthOf = [&](const char* file) {
        view.Load({ann, Slot::Representative}, server.Url(file));
        // While the other one is on its way, too.
        return Finish(repo.GetImageAsync({ann, Slot::Representative}, server.Url(file)))->Width();
    };
    // Not awaited, so the wide picture is still on its way when the high one is asked for.
    view.Load({ann, Slot::Representative}, server.Url("/wide.png"));
    EXPECT_EQ(10, widthOf("/high.png"));
    EXPECT_EQ(10, view.Image()->Width());
    // Going back to the earlier address must work as well, so the latest request counts and not
    // the one that was first.
    EXPECT_EQ(20, widthOf("/wide.png"));
    EXPECT_EQ(20, view.Image()->Width());
    EXPECT_FALSE(sent.contains(Rpcs::GetRepresentativeImageUrl.Path)) << "Their addresses are known.";
}

TEST_F(VillagePictures, ShowTheLatestThatWasWanted) {
    UIRepresentativeImage& view = CreateView();
    view.LoadContents({ann, Slot::Representative});
    view.LoadContents({user.Mid, Slot::Slot1});
    Finish(repo.GetImageAsync({ann, Slot::Representative}));
    // The picture of ann has arrived, but the view wants another by now and must not show it.
    EXPECT_EQ(nullptr, view.Image());
    view.LoadContents({ann, Slot::Representative});
    // No frame has run since the request: a picture that the repo already has shows at once.
    // ASSERT stops here rather than read the width through a null pointer.
    ASSERT_TRUE(view.Image());
    EXPECT_EQ(20, view.Image()->Width());
    // A new one of his own shows wherever the old one did.
    view.LoadContentsAsNotExists({user.Mid, Slot::Slot1});
    EXPECT_EQ(nullptr, view.Image());
    const std::shared_ptr<Texture2D> taken = MakeOwned<Texture2D>(40, 20);
    // The view is not told. It must learn from the repo that its slot has a new picture, even
    // after it was loaded as not existing.
    repo.ReplaceMyImage(Slot::Slot1, "new", taken);
    EXPECT_EQ(taken.get(), view.Image());
}

}
