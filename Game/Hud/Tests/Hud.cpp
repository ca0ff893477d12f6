/*
 * Tests who decides what the head-up display shows and what its upper left corner and the profile
 * popup tell of a player. The first tests send requests to the stacks and the group manager and
 * read the result off the screens after some frames. NeighbourTest adds a neighbour called Bo,
 * whose model feeds both the corner and the popup through a servant, and a network that stays
 * silent, so that changes seen there come from the model alone.
 */
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Game/Hud/Profiles/UserProfilePresenters.h"
#include "Game/Hud/Tests/HudTest.h"
#include "Game/Openers/Players.h"
#include "Model/Events/GameEventBus.h"
#include "Network/Requests/MetadataProvider.h"
#include "Network/Requests/Sender.h"

namespace Nimb::Game {

TEST_F(HudTest, TheNewestRequestWins) {
    EXPECT_EQ("left right tabs", Seen());
    // The constructor has already asked for everything under the name Test. Film is newer and
    // hides it all, then Talk is newer still but speaks for the left group alone. Taking requests
    // back uncovers the older ones, so the order of these calls is what is tested.
    all.SetAll("Film", false);
    Frames(5);
    EXPECT_EQ("", Seen());
    all.TopLeft.Set("Talk", true);
    Frames(5);
    EXPECT_EQ("left ", Seen());
    all.TopLeft.Unset("Talk");
    all.UnsetAll("Film");
    Frames(5);
    EXPECT_EQ("left right tabs", Seen());
}

TEST_F(HudTest, ALockKeepsWhatIsShown) {
    // The lock has to come before the request, which then changes nothing on the screen.
    all.SetLockAll(true);
    all.SetAll("Film", false);
    Frames(5);
    EXPECT_EQ("left right tabs", Seen());
}

TEST_F(HudTest, TheCornerTellsWhereThePlayerIs) {
    auto& manager = container.Resolve<TopLeftGroupManager>();
    const int home = manager.ShowMyProfile();
    Frames(5);
    EXPECT_EQ("MyProfile", Place());
    EXPECT_EQ("Mira", TextOf(*views.TopLeft, "Content/MyProfile/Name"));

    // The old content first slides away, then the new one comes in. Right after the call the
    // profile is therefore still in place, and the longer wait covers both movements.
    manager.Show(EmptyCellType::Wasteland);
    EXPECT_EQ("MyProfile", Place()) << "It changes out of sight.";
    Frames(10);
    EXPECT_EQ("Wasteland", Place());
    EXPECT_FALSE(manager.NeedUpdate(EmptyCellType::Wasteland));

    // This token was given out before the wasteland was shown, so it no longer matches the newest
    // content and the call has no effect.
    manager.HideAndClear(home);
    Frames(5);
    EXPECT_TRUE(IsSeen(*views.TopLeft)) << "Only the newest content can be taken away.";
}

// Requests that nobody answers.
struct Silence : Network::IServerChannel, IGameSceneLoader {
    Task<std::shared_ptr<const Network::Message>> Call(std::string, std::shared_ptr<const Network::Message>,
                                                       std::shared_ptr<Network::Message>, const Network::Metadata&,
                                                       Network::Deadline, CancellationToken) override {
        return CompletionSource<std::shared_ptr<const Network::Message>>().GetTask();
    }
    void RestartApp() override {}
};

// In place of the one that loads pictures, which the game brings later.
class UIRepresentativeImage : public Component, public IRepresentativeImageView {
public:
    void Load(const RepresentativeImageKey&, const std::string&) override {}
    void Show(const RepresentativeImageKey&, Texture*) override {}
    Texture* Image() const override { return nullptr; }
    static void Describe(ComponentRecord<UIRepresentativeImage>& record) {
        using Self = UIRepresentativeImage;
        record.Fields<&Self::_image, &Self::_loadingIndicator>();
    }

private:
    Handle<RawImage> _image;
    Handle<SceneObject> _loadingIndicator;
};
const RegisterComponent<UIRepresentativeImage> registeredUIRepresentativeImage;

// Members are built in the order of their declaration and before the constructor body: the sender
// needs silence and metadata, the api needs the sender, and the body binds what is then complete.
class NeighbourTest : public HudTest {
protected:
    NeighbourTest() {
        container.BindSingle<Network::ISocialApi>(api);
        container.BindSingle(events);
        container.BindInterfacesSingle<SomeoneVillageVisitInfoProvider>();
        UserInfoRecord bo;
        bo.User = SimpleUserRecord(Mid("bo"), "Bo", Level(7), {}, CreatorGrade::None, {});
        // With looks of his own the record is shown as it is passed; without them the corner would
        // take the record of the model instead.
        bo.Mypo.emplace();
        model->UserInfoRecord.Set(bo);
        // The first number is the total of visitors and the last that of likes, as the expected
        // texts below show.
        model->SetSummary({12480, 31, 870, 2314});
        model->IsVisitable = true;
    }
    UIUserProfileSomeonePresenter& ShowProfile() {
        const auto& original = *AssetCatalog::Instance().Load<SceneObject>("UIOtherUserProfilePopup");
        auto& profile =
            *Templates::Instantiate(original, nullptr, container).GetComponent<UIUserProfileSomeonePresenter>();
        profile.LoadContents(model);
        return profile;
    }

    Silence silence;
    std::shared_ptr<Network::MetadataProvider> metadata = std::make_shared<Network::MetadataProvider>(
        [] { return std::string(); }, Mid("me"), "", std::make_shared<Network::EmptyLogContextProvider>());
    // The pointer shares ownership with an empty one, so it deletes nothing. The member silence
    // has to outlive the sender, which its earlier declaration ensures.
    Owned<Network::Sender> sender = MakeOwned<Network::Sender>(
        std::shared_ptr<Network::IServerChannel>(std::shared_ptr<void>(), &silence), metadata, clock, silence);
    Network::SocialApi api{*sender};
    GameEventBus events;
    UserProfileModelPointer model = MakeOwned<UIUserProfilePopupModel>();
};

TEST_F(NeighbourTest, TheCornerCountsWhoLikesHim) {
    auto& manager = container.Resolve<TopLeftGroupManager>();
    const auto servant = container.Instantiate<UserProfileServant>(model);
    // SetOtherUser fills what this call has opened and needs its token to do so.
    const int token = manager.ShowOtherUserWaiting();
    manager.SetOtherUser(token, model->UserInfoRecord.Get(), *servant, false, {});
    Frames(8);
    EXPECT_EQ("OtherUser", Place());
    EXPECT_EQ("Bo", TextOf(*views.TopLeft, "Content/OtherUser/Name"));
    EXPECT_EQ("2,314", TextOf(*views.TopLeft, "Content/OtherUser/Like/Count"));
    // The corner shortens large numbers by cutting, not by rounding: 12480 becomes 12.4K. The
    // popup writes the same total in full.
    EXPECT_EQ("12.4K", TextOf(*views.TopLeft, "Content/OtherUser/Footprint/Count"));
    servant->Like();
    // No frame passes and no answer arrives in between, so the like must count at once.
    EXPECT_EQ("2,315", TextOf(*views.TopLeft, "Content/OtherUser/Like/Count"));
}

TEST_F(NeighbourTest, TheCornerFramesTheFaceOfACreator) {
    auto& manager = container.Resolve<TopLeftGroupManager>();
    const auto servant = container.Instantiate<UserProfileServant>(model);
    const Transform& frame = *views.TopLeft->GetTransform().Find("Content/OtherUser/Avatar/Frame");
    for (const auto& [grade, parts] :
         {std::pair{CreatorGrade::Star, "RingGems"}, {CreatorGrade::Wood, "Ring"}, {CreatorGrade::None, ""}}) {
        UserInfoRecord bo = model->UserInfoRecord.Get();
        // The grade is changed in a copy that keeps its looks, so the corner uses this copy. The
        // model still says None throughout.
        bo.User.CreatorGrade = grade;
        manager.SetOtherUser(manager.ShowOtherUserWaiting(), bo, *servant, false, {});
        Frames(8);
        // The names of the active parts are joined, so Star must show Ring and Gems, Wood the ring
        // alone and None nothing.
        std::string shown;
        for (const UIImage* part : frame.Owner().GetComponentsInChildren<UIImage>()) shown += part->Name();
        EXPECT_EQ(parts, shown) << EnumName(grade);
    }
}

TEST_F(NeighbourTest, TheCornerCountsTheVisitOfThePlayer) {
    // A small total makes a single visit visible. 12480 and 12481 would both read 12.4K, and the
    // plain number compared below has no separators.
    model->SetSummary({0, 0, 8, 0});
    auto& buttons = *views.TopLeft->GetTransform()
                         .Find("Content/OtherUser")
                         ->Owner()
                         .GetComponent<UISocialInteractionButtonController>();
    const auto servant = container.Instantiate<UserProfileServant>(model);
    buttons.SetTarget(*servant);
    const std::string before = TextOf(*views.TopLeft, "Content/OtherUser/Footprint/Count");
    model->ApplyVisit();
    EXPECT_EQ(before, TextOf(*views.TopLeft, "Content/OtherUser/Footprint/Count")) << "Not before the footprint lands.";
    buttons.VisitSetAnimation();
    EXPECT_EQ(std::to_string(model->TotalVisitorCount.Get()),
              TextOf(*views.TopLeft, "Content/OtherUser/Footprint/Count"));
    EXPECT_NE(before, TextOf(*views.TopLeft, "Content/OtherUser/Footprint/Count"));
}

TEST_F(NeighbourTest, ButtonsForgetWhomTheyWereFor) {
    const SceneObject& original = ReadTemplate("Buttons", R"({"components":{"UISocialButton":{"_vfxGO":"Glow"},
        "UISocialInteractionButtonController":{"_like":"."}},"children":{"Glow":{}}})",
                                               {});
    SceneObject& view = Templates::Instantiate(original, nullptr, container);
    auto& buttons = *view.GetComponent<UISocialInteractionButtonController>();
    const SceneObject& glow = view.GetTransform().Find("Glow")->Owner();
    model->IsLikingUser.Set(true);
    const auto servant = container.Instantiate<UserProfileServant>(model);
    buttons.SetTarget(*servant);
    EXPECT_TRUE(glow.IsActiveSelf());
    // Switching the view off and on drops its target, and the glow goes with it although the model
    // still says that the player likes him. The same servant has to be set again to bring it back.
    view.SetActive(false);
    view.SetActive(true);
    EXPECT_FALSE(glow.IsActiveSelf());
    buttons.SetTarget(*servant);
    EXPECT_TRUE(glow.IsActiveSelf());
}

TEST_F(NeighbourTest, HisProfileOffersAVisitUnlessThePlayerIsThere) {
    auto& profile = ShowProfile();
    const auto canVisit = [&] { return profile.GetTransform().Find("Card/Visit")->Owner().IsActiveSelf(); };
    EXPECT_EQ("12,480", TextOf(profile, "Card/Visitors/Number"));
    EXPECT_TRUE(canVisit());
    // From here on the player counts as being in the village of Bo. The popup is loaded again to
    // take notice.
    container.Resolve<ISomeoneVillageVisitInfoProvider>().Set(model->UserInfoRecord.Get());
    profile.LoadContents(model);
    EXPECT_FALSE(canVisit());
}

TEST_F(NeighbourTest, HisProfileSaysWhetherThePlayerFollowsHim) {
    const SceneObject& following = ShowProfile().GetTransform().Find("Card/Follow/Following")->Owner();
    EXPECT_FALSE(following.IsActiveSelf());
    // The popup listens to the model, so the sign appears without loading again or waiting for a
    // frame.
    model->IsFollowingUser.Set(true);
    EXPECT_TRUE(following.IsActiveSelf());
}

}
