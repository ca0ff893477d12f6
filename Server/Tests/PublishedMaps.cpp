/*
 * Plays what happens to player-made maps through the game's own panels and popups, against a test
 * server: creating, publishing, liking, favouriting, judging and deleting them. The fixture brings
 * a map into the needed state, one of the player's own through CreateMap or a stranger's through
 * SomebodysMap. The tests then tap by words or object names and step frames until the screen or
 * the map's record shows the result. Several waits watch a record that the game itself updates, so
 * the tests keep hold of that record and do not ask the server again.
 */
#include "Data/Preferences/AutoSaves.h"
#include "Data/Preferences/Likes.h"
#include "Engine/Interface/InputField.h"
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Features/MapEditor/Editing/Areas/PlayMapCreator.h"
#include "Features/PlaySquare/Detail/PlayMapDetailPopupOpener.h"
#include "Features/PlaySquare/Rating/PlayMapEvaluatePopup.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Model/Records/PlayMaps/FavoritePlayMapRecordSet.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/PlayTest.h"

namespace Nimb::Server {

// The player shows others what he has made, and says what he thinks of theirs.
class PublishedMaps : public PlayTest {
protected:
    // The reference leads to the entry that the game's record set holds, so later changes of
    // status and name show through it. It is the first entry of the list, which is the new map for
    // certain only while there is no other.
    static Model::PlayMapInfoRecord& CreateMap() {
        EXPECT_TRUE(Await(Get<PlayMapCreator>().CreateAsync(ReadMap("Coins"), {}, PlayMapVillage::Today)));
        return *Get<Model::PlayMapInfoRecordSet>().List().at(0);
    }
    // The picture without which nobody can publish it.
    static void TakePicture(const Model::PlayMapInfoRecord& map) {
        // Publishing asks for a thumbnail, not for a good one, so a small generated JPEG will do.
        // The name goes along unchanged from the record.
        const std::vector<std::uint8_t> picture = EncodeJpeg(Image(64, 64), 90);
        Network::PlayMapSave save{.PlayMapGuid = map.PlayMapGuid, .Name = map.MapName};
        save.Thumbnail.emplace(picture.begin(), picture.end());
        Await(CommitAsync(Get<Model::Transactor>(),
                          Get<Network::IMultiPlayApi>().TemporarySaveMultiModePlayMapAsync(save)));
    }
    // Waits for the object first, since popups take some frames to build. A failed ASSERT leaves
    // this helper but not the test that called it, so the test goes on with the failure noted.
    static void Click(const char* button) {
        ASSERT_TRUE(StepUntil([=] { return Scenes::FindObject(button); })) << button;
        Rest();
        Scenes::FindObject(button)->GetComponent<Button>()->Click();
        Rest();
    }
    static void OpenOwnMaps() {
        Get<CreatorStudioBridgePanelOpener>().OpenAsync(CreatorStudioTab::PlayMaps);
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("New map"); }));
        Rest();
    }
    // The record is built from the server's answer and belongs to the test. The detail popup gets
    // the same shared pointer, which is why a test can read the new LikeCount from it after a
    // click.
    std::shared_ptr<Model::PlayMapInfoRecord> SomebodysMap() {
        const PlayMapGuid guid = Publish("Coins");
        const auto answer = Await(Get<Network::IMultiPlayApi>().GetMultiModePlayMapInfoListByGuidAsync({guid}));
        return std::make_shared<Model::PlayMapInfoRecord>(answer->playmapinfolist(0));
    }
};

// The answer to the question lies where the last of three has its bin.
TEST_F(PublishedMaps, AreNotDeletedByADoubleTap) {
    for (int i = 0; i < 3; ++i) CreateMap();
    Get<CreatorStudioBridgePanelOpener>().OpenAsync(CreatorStudioTab::PlayMaps);
    ASSERT_TRUE(StepUntil([] { return Scenes::FindObject("Delete"); }));
    Rest();
    // Frames of 0.02 seconds, so the second tap comes 0.2, 0.4 and 0.7 seconds after the first:
    // while the question is still opening or when it has just opened.
    for (const int frames : {10, 20, 35}) {
        std::vector<Choice> bins = FindChoices();
        std::erase_if(bins, [](const Choice& choice) { return !choice.Kind.ends_with("/Delete/"); });
        // Must hold before the maximum is taken, which needs at least one bin.
        ASSERT_EQ(3, bins.size());
        // The bin farthest to the right belongs to the last map. Places are looked up anew in each
        // round.
        const Vector2 last = std::ranges::max(bins, {}, [](const Choice& bin) { return bin.Place.x; }).Place;
        SyntheticInput::Tap(last);
        for (int i = 0; i < frames; ++i) FrameLoop::Run(0.02f);
        SyntheticInput::Tap(last);
        Rest();
        // Had the second tap confirmed the question, two maps would be left. The question is still
        // open here, and Cancel clears it for the next round.
        EXPECT_EQ(3, Get<Model::PlayMapInfoRecordSet>().List().size()) << frames;
        Touch("Cancel");
    }
}

TEST_F(PublishedMaps, NeedAPicture) {
    const Model::PlayMapInfoRecord& map = CreateMap();
    OpenOwnMaps();
    // One tap leads to the form and the next one sends it. Without a picture the second ends in
    // something to cancel, and the map stays in Creating.
    Touch("Publish");
    Touch("Publish");
    Touch("Cancel");
    EXPECT_EQ(Model::PlayMapStatus::Creating, map.Status);

    TakePicture(map);
    SyntheticInput::Strike(Key::Escape);
    Rest();

    // The editor has something newer.
    Get<Data::PlayMapAutoSaveRegistry>().TrySave(map.PlayMapGuid, ReadMap("Tower"));
    Touch("Publish");
    Scenes::FindObject("Form")->GetTransform().Find("Name")->GetComponentInChildren<InputField>()->SetText(
        "Great race");
    Touch("Publish");
    // Arriving in the editor is not enough. While the flag is up the screen is still busy, and the
    // answer to the question would be tapped too early.
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::PlayMapEditor) && !Get<Framework::BackKeyIgnoreFlag>(); }));
    Touch("No");
    // The name typed into the form is kept even though this attempt led to the editor and the map
    // is published further down.
    EXPECT_EQ("Great race", map.MapName);
    SyntheticInput::Strike(Key::Escape);
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage); }));
    Touch("Publish");
    Touch("Publish");
    EXPECT_TRUE(StepUntil([&] { return map.Status == Model::PlayMapStatus::Published; }));
    EXPECT_TRUE(StepUntil([] { return !Fingers::Find("Published!"); })) << "The film ends.";
    EXPECT_TRUE(Fingers::Find("Everybody can play this map."));
    Touch("Play");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("Open a room"); })) << "It stands in the square.";
}

TEST_F(PublishedMaps, HaveANameThoughTheirFirstSaveGotLost) {
    // Refused a hundred times, so that saving again on its own does not get through before the
    // question appears.
    Post("/control/faults?path=TemporarySaveMultiModePlayMap&kind=refused&status=14&times=100");
    // Not awaited, because the creation stops at the question and would not end by itself. The
    // task is held while the test waits for the words.
    const Task<bool> creation = Get<PlayMapCreator>().CreateAsync(ReadMap("Coins"), {}, PlayMapVillage::Today);
    ASSERT_TRUE(StepUntil([] { return Fingers::Find(lostAnswerQuestion); }));
    KillGame();
    // Lifted only after the game is gone, so the lost save cannot be made good by the game that
    // lost it.
    Delete("/control/faults");
    OpenOwnMaps();
    const Model::PlayMapInfoRecord& map = *Get<Model::PlayMapInfoRecordSet>().List().at(0);
    TakePicture(map);
    Touch("Publish");
    Touch("Publish");
    EXPECT_TRUE(StepUntil([&] { return map.Status == Model::PlayMapStatus::Published; }));
    // TakePicture sends back whatever name the record has, so this one was there before the
    // picture.
    EXPECT_EQ("New map 1", map.MapName);
}

TEST_F(PublishedMaps, AreLikedOnceAndKeptAsFavourites) {
    const auto map = SomebodysMap();
    const PlayMapGuid guid = map->PlayMapGuid;
    // They outlast their makers.
    PlayerStore(folder / "players.db", {}).Remove(map->OwnerMid.ToString());
    Await(Get<PlayMapDetailPopupOpener>().OpenAsync(map));
    Rest();
    Click("Like");
    EXPECT_TRUE(StepUntil([&] { return map->LikeCount == 1; }));
    // The second click must neither add a like nor take the first one back.
    Click("Like");
    EXPECT_EQ(1, map->LikeCount);
    EXPECT_TRUE(Get<Data::PlayMapLikeRegistry>().IsLike(guid));

    const auto& favorites = Get<Model::FavoritePlayMapRecordSet>();
    Click("Favorite");
    EXPECT_TRUE(StepUntil([&] { return favorites.Has(guid); }));
    // Clicking again asks whether to remove it. The map stays a favourite until OK is touched.
    Click("Favorite");
    EXPECT_TRUE(favorites.Has(guid)) << "He is asked first.";
    Touch("OK");
    EXPECT_TRUE(StepUntil([&] { return !favorites.Has(guid); }));
    EXPECT_TRUE(Fingers::Find("This player has left.")) << "In place of a name.";
    EXPECT_FALSE(Fingers::Find("#000000"));
    Click("License");
    EXPECT_TRUE(StepUntil([] { return Fingers::Find("This player has left."); }));
}

TEST_F(PublishedMaps, AreJudgedAfterTheGame) {
    const auto map = SomebodysMap();
    // The popup's task ends with the player's answer, so awaiting it here would block the click
    // that gives it.
    const Task<> asked = Get<PlayMapEvaluatePopupOpener>().OpenAsync(*map);
    Click("Dislike");
    EXPECT_TRUE(StepUntil([&] { return asked.IsCompleted(); }));
    const auto& verdicts = Get<Data::PlayMapLikeRegistry>();
    // A dislike is an entry whose IsLike is false. Contains is asked first, because IsLike alone
    // would not tell a dislike from no verdict.
    EXPECT_TRUE(StepUntil([&] { return verdicts.Contains(map->PlayMapGuid); }));
    EXPECT_FALSE(verdicts.IsLike(map->PlayMapGuid));
}

TEST_F(PublishedMaps, ThatAreGoneCloseAllThatShowsThem) {
    const auto map = SomebodysMap();
    // A fresh guid that the server has no map for, while the rest of the record still fills the
    // popup. The like then fails, and after OK the popup with its Favorite button has to go.
    map->PlayMapGuid = PlayMapGuid(Guid::New());
    Await(Get<PlayMapDetailPopupOpener>().OpenAsync(map));
    Rest();
    Click("Like");
    Touch("OK");
    EXPECT_TRUE(StepUntil([] { return !Scenes::FindObject("Favorite"); }));
}

}
