/*
 * Tests the pictures and films that players make of their villages, first against the server alone
 * and then in the whole game. The server tests upload picture files and read the addresses back as
 * another player. The game tests start a flow without waiting for it, play the player's part while
 * it runs, and then look at its result, at the records or at the files in the cache. Get() and
 * Find() search whatever scene is active at that moment, so their results are fetched again rather
 * than kept across changes.
 */
#include <filesystem>

#include "Base/Types/KeySets.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Rendering/ImageCodecs.h"
#include "Engine/Video/VideoPlayer.h"
#include "Features/Showcase/Pictures/RepresentativeImageFlowServant.h"
#include "Features/Showcase/Pictures/TakeRepresentativeImageFlow.h"
#include "Features/Showcase/Pictures/UICameraTiltButtonPresenter.h"
#include "Features/Showcase/Pictures/UIRepresentativeImage.h"
#include "Features/Showcase/Pictures/UIRepresentativeImageTakePanelPresenter.h"
#include "Features/Showcase/Timelapse/Timelapse.h"
#include "Features/Showcase/Timelapse/UITimelapsePresenter.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/System/SceneObjects/SceneObjectEventBus.h"
#include "Game/Openers/Attractions.h"
#include "Game/Openers/Guides.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Saves.pb.h"
#include "Server/Tests/ModeStarts.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

using namespace Nimb::Game;
using namespace Protocol;
using Slot = RepresentativeImageSlotType;

namespace {

// An object at namespace scope, so it is constructed and registered before the tests run. The
// function itself is called later, when a scene with the flow is active.
const RegisterModeStart takingPictures(GameModeKeys::RepresentativeImageTakeMode, [] {
    Scenes::Active().GetContainer().Resolve<ITakeRepresentativeImageFlow>().RunAsync(Slot::Representative);
});

std::string PictureFile(int width, int height, Color32 color = {}) {
    // The bytes go into a string because that is what a bytes field of a message takes. They are
    // copied by range, since a JPEG may contain zeros.
    const std::vector<std::uint8_t> file = EncodeJpeg(Image(width, height, color), 90);
    return {file.begin(), file.end()};
}

}

using VillagePicturesOnTheServer = ServerTest;

TEST_F(VillagePicturesOnTheServer, AreJpegsOfOneSize) {
    TestPlayer player = NewPlayer(), other = NewPlayer();
    player.Enter();
    other.Enter();
    const auto upload = [&](int slot, const std::string& file) {
        ProtoChangeRepresentativeImageReq request;
        request.set_slotid(slot);
        request.set_imagebytes(file);
        return player.Call(Rpcs::ChangeRepresentativeImage, request).url();
    };
    const std::vector<std::uint8_t> png = EncodePng(Image(1024, 576));
    // Each of these is wrong in its own way: no picture at all, no bytes, a square, a PNG of the
    // right size, and a good JPEG cut off after 700 bytes.
    for (const std::string& wrong : {std::string("picture"), std::string(), PictureFile(1024, 1024),
                                     std::string(png.begin(), png.end()), PictureFile(1024, 576).substr(0, 700)}) {
        EXPECT_EQ("", upload(0, wrong));
    }
    // The file is fine here, but the slot is not: 0, 1 and 2 are the ones asked for below.
    EXPECT_EQ("", upload(3, PictureFile(1024, 576)));
    const std::string first = upload(1, PictureFile(1024, 576));
    const std::string second = upload(1, PictureFile(1024, 576));
    // Even the same picture in the same slot gets a new address, so nobody can be shown an old
    // copy under the address of a new one.
    EXPECT_NE(first, second);
    ProtoGetRepresentativeImageUrlReq request;
    request.set_mid(player.Mid());
    // Asks for three slots though only slot 1 was filled. The answer has one entry, so empty slots
    // are left out, and it is the later upload.
    for (const int slot : {0, 1, 2}) request.add_slotids(slot);
    const auto seen = other.Call(Rpcs::GetRepresentativeImageUrl, request);
    ASSERT_EQ(1, seen.representativeimageurls_size());
    EXPECT_EQ(second, seen.representativeimageurls(0).url());
}

TEST_F(VillagePicturesOnTheServer, HangWithAllNeighbors) {
    TestPlayer player = NewPlayer();
    for (const char* mid : {"neighbor2", "neighbor3", "neighbor4"}) {
        ProtoGetRepresentativeImageUrlReq request;
        request.set_mid(mid);
        request.add_slotids(0);
        const auto seen = player.Call(Rpcs::GetRepresentativeImageUrl, request);
        ASSERT_EQ(1, seen.representativeimageurls_size()) << mid;
        const std::string& url = seen.representativeimageurls(0).url();
        // Keeps the path from /pictures/ on and drops what stands before it. If that part were
        // missing, substr would throw.
        const std::string file = Get(url.substr(url.find("/pictures/")));
        EXPECT_EQ(std::pair(1024, 576),
                  ReadImageSize({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()}));
    }
}

// In a finished village.
class ShowingTheVillage : public WholeGameTest {
protected:
    // The variable is set before the login, and the 1 replaces a value that is already there.
    // Films() counts every .mp4 file in the cache, so one from another process would upset the
    // tests.
    void SetUp() override {
        // Other games on this machine film too.
        setenv("XDG_CACHE_HOME", Paths::PersistentData().c_str(), 1);
        Login();
    }
    template <class T>
    static T& Get() {
        return Scenes::Active().GetContainer().Resolve<T>();
    }
    template <class T>
    static T* Find() {
        // Goes through the roots in order and gives the first match, or null. That makes it usable
        // as a condition to wait for.
        for (const SceneObject* root : Scenes::Active().RootObjects()) {
            if (T* found = root->GetComponentInChildren<T>()) return found;
        }
        return nullptr;
    }
    static std::string UrlOf(Slot slot) { return Get<Model::RecordCollection>().RepresentativeImageRecord[slot]; }
    static void Shoot() {
        ASSERT_TRUE(StepUntil([] { return Find<UIRepresentativeImageTakePanelPresenter>(); }));
        Rest();
        // Calls the handler directly instead of tapping. The picture is only accepted by the touch
        // that follows.
        Find<UIRepresentativeImageTakePanelPresenter>()->HandleClickTakeScreenShot();
        Touch("Use it");
    }
    // Needs the choice to be open, and leaves it open again.
    static void GoToCameraAndBack() {
        Touch("Take a picture");
        ASSERT_TRUE(StepUntil([] { return Find<UIRepresentativeImageTakePanelPresenter>(); }));
        Rest();
        GoBack();
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Take a picture"); }));
        Rest();
    }
    static void Take(Slot slot, const std::function<void()>& steps) {
        // The flow is started but not awaited, as it can only go on while the steps run frames and
        // press its buttons.
        const Task<bool> taken = Get<ITakeRepresentativeImageFlow>().RunAsync(slot);
        steps();
        ASSERT_TRUE(StepUntil([&] { return taken.IsCompleted(); }));
        // True means that a picture was taken. A flow that the player leaves gives false.
        EXPECT_TRUE(taken.GetResult());
        EXPECT_EQ("", WaitForRest());
    }
    static std::vector<std::filesystem::path> Films() {
        std::vector<std::filesystem::path> films;
        for (const auto& file : std::filesystem::directory_iterator(Paths::TemporaryCache())) {
            if (file.path().extension() == ".mp4") films.push_back(file.path());
        }
        return films;
    }
};

TEST_F(ShowingTheVillage, TiltsTheCameraForAsLongAsAButtonIsHeld) {
    Get<ITakeRepresentativeImageFlow>().RunAsync(Slot::Representative);
    ASSERT_TRUE(StepUntil([] { return Find<UICameraTiltButtonPresenter>(); }));
    Rest();
    // Gives the change of the tilt and not the tilt itself. The second hold therefore starts from
    // where the first has ended, and about 8 up and 8 down cancel out.
    const auto hold = [](const char* button) {
        const CameraArm& camera = Get<CameraArm>();
        const float before = camera.ElbowTilt();
        const Vector3 world = Find<UICameraTiltButtonPresenter>()->GetTransform().Find(button)->Position();
        const Vector3 place = Get<Framework::SystemServiceContainer>().UICamera->WorldToScreenPoint(world);
        SyntheticInput::Press({place.x, place.y});
        Rest();
        SyntheticInput::Release({place.x, place.y});
        // Rests again before measuring, so a tilt that went on after the release would be counted
        // too.
        Rest();
        return camera.ElbowTilt() - before;
    };
    EXPECT_NEAR(8, hold("Up"), 1);
    EXPECT_NEAR(-8, hold("Down"), 1);
}

TEST_F(ShowingTheVillage, FillsOnePlaceAfterTheOtherAndThenAsksWhichToReplace) {
    // Asks for Slot2, but with no picture yet the first one goes to the representative place, and
    // Slot2 stays empty.
    Take(Slot::Slot2, &Shoot);
    EXPECT_NE("", UrlOf(Slot::Representative)) << "The first picture is the one that others see first.";
    EXPECT_EQ("", UrlOf(Slot::Slot2));
    Take(Slot::Slot2, &Shoot);
    Take(Slot::Slot1, &Shoot);
    // A copy, to compare with once the fourth picture has replaced this one.
    const std::string before = UrlOf(Slot::Slot1);
    // The place is taken by now, so the choice comes first, and the replacement has to be
    // confirmed after the shot.
    Take(Slot::Slot1, [] {
        Touch("Take a picture");
        Shoot();
        Touch("Replace it");
    });
    EXPECT_NE(before, UrlOf(Slot::Slot1));
    ExpectLoginToAgree();
}

// Each time the owner has just taken another one.
TEST_F(ShowingTheVillage, ShowsOthersTheLatestPicture) {
    TestPlayer owner = NewPlayer();
    owner.Enter();
    // One corner pixel is enough, since the pictures have a single color. While the view or its
    // texture is missing, a default color is given, so this can be polled.
    const auto shown = [] {
        const auto* view = Find<UIRepresentativeImage>();
        const auto* picture = view ? dynamic_cast<const Texture2D*>(view->Image()) : nullptr;
        return picture ? picture->Pixels().At(0, 0) : Color32{};
    };
    // The second round shows the same player with a new picture. A game that kept the first one
    // for him would stay red.
    for (const bool isRed : {true, false}) {
        ProtoChangeRepresentativeImageReq upload;
        upload.set_imagebytes(PictureFile(1024, 576, isRed ? Color32{255, 0, 0} : Color32{0, 0, 255}));
        owner.Call(Rpcs::ChangeRepresentativeImage, upload);
        EXPECT_EQ("", owner.Error);
        Get<IUserProfilePopupOpener>().OpenAsync(Mid(owner.Mid()), false, false, UserProfileTabType::Profile);
        // JPEG does not keep colors exactly, so a channel sent as 255 only has to exceed 200.
        EXPECT_TRUE(StepUntil([&] { return isRed ? shown().r > 200 : shown().b > 200; }));
        GoBack();
        EXPECT_EQ("", WaitForRest());
    }
}

TEST_F(ShowingTheVillage, GoesBackToTheChoiceAndEndsWithoutAPicture) {
    // Fills the place first, so that the next run begins with the choice instead of the camera.
    Take(Slot::Representative, &Shoot);
    const std::string before = UrlOf(Slot::Representative);
    const Task<bool> taken = Get<ITakeRepresentativeImageFlow>().RunAsync(Slot::Representative);
    GoToCameraAndBack();
    // The first way back led from the camera to the choice, this one leads out of the flow.
    GoBack();
    ASSERT_TRUE(StepUntil([&] { return taken.IsCompleted(); }));
    EXPECT_FALSE(taken.GetResult());
    EXPECT_EQ(before, UrlOf(Slot::Representative));
    EXPECT_EQ("", WaitForRest());
}

// Which would press a button behind it.
TEST_F(ShowingTheVillage, EndsBeforeAGuideAtTheProfileThatItBeganWith) {
    // Opens the guide as soon as the edit button of the profile becomes active, which is the
    // moment the test is about.
    const auto opening =
        Get<Framework::SceneObjectEventBus>().OnChangeActiveState.Subscribe([](const std::string& id, bool isThere) {
            if (id == "EditButton" && isThere) Get<ITouchGuideOpener>().OpenAsync("Edit");
        });
    Get<IUserProfilePopupOpener>().OpenAsync(Get<Model::UserRecord>().Mid, true, true, UserProfileTabType::Profile);
    GoToCameraAndBack();
    // Back from the camera, the choice still lies over the profile, so the guide must wait. Only
    // the next GoBack() may bring it.
    EXPECT_FALSE(Fingers::Find("Change your village here."));
    GoBack();
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Change your village here."); }));
}

TEST_F(ShowingTheVillage, FilmsHowAnAttractionWasBuilt) {
    // The asset is changed in place, before the first panel opens. A small frame and two scenes
    // keep the filming short.
    auto& settings = *AssetCatalog::Instance().Load<TimelapsePlayerSettings>("TimelapsePlayerSettings");
    settings.CaptureResolution = {90, 160};
    settings.SceneCount = 2;
    const auto open = [] {
        Get<ITimelapsePanelOpener>().OpenAsync(Get<Model::VillageRecord>().SegmentRecordSet.Attractions().front());
        return StepUntil([] { return Find<UITimelapsePresenter>(); });
    };
    // Whatever state the film is in, closing the panel must also remove its file. Each round ends
    // with this and so starts with an empty cache.
    const auto leave = [] {
        Get<Framework::PanelStack>().RemoveAllImmediateWithoutPersistentPanel();
        EXPECT_EQ("", WaitForRest());
        EXPECT_TRUE(StepUntil([] { return Films().empty(); }));
    };
    // Compared at the very end: three rounds of filming must leave no objects behind in the scene.
    const std::size_t blocks = Scenes::Active().RootObjects().size();
    ASSERT_TRUE(open());
    // Or it would come, and go, while the next one is awaited.
    ASSERT_TRUE(StepUntil([] { return Films().size() == 1; }));
    // The first round leaves as soon as the file exists, without waiting for the film to be
    // finished.
    leave();
    ASSERT_TRUE(open());
    ASSERT_TRUE(StepUntil([] { return Films().size() == 1; }));
    // The second round takes the file away during the work. The panel has to close by itself and
    // tell the player.
    std::filesystem::remove(Films().front());
    ASSERT_TRUE(StepUntil([] { return !Find<UITimelapsePresenter>(); }));
    EXPECT_TRUE(Fingers::Find("The film could not be saved. Is there room on your device?"));
    leave();
    ASSERT_TRUE(open());
    // Only the third round runs to the end, where the button to save is offered.
    ASSERT_TRUE(StepUntil([] { return Films().size() == 1 && Fingers::Find("Save it"); }));
    const auto& film = *Find<VideoPlayer>();
    // The length is not known before the player has prepared the film.
    ASSERT_TRUE(StepUntil([&] { return film.IsPrepared(); }));
    // Two scenes and 6 more: with a SceneDuration of 3 it would be 2 * 3 + 6 = 12, give or take
    // 0.2.
    EXPECT_NEAR(2 * settings.SceneDuration + 6, film.Length(), 0.2);
    leave();
    EXPECT_EQ(blocks, Scenes::Active().RootObjects().size());
}

}
