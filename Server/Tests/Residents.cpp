/*
 * Plays meetings between the player and the residents in a running game, and checks that talks
 * open once, end cleanly and leave walkers, controls and textures as they were. Most tests follow
 * one path: StartToWalk gives the player's character, Meet puts it next to a resident, TalkTo
 * begins the talk, ReadToTheEnd taps it away and GoHome ends the walk. The game moves on in steps,
 * so whatever takes time is polled with StepUntil. Results are read from the scene and its
 * services and not from the calls that caused them.
 */
#include <gmock/gmock.h>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"
#include "Engine/Entities/World.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Features/Dialogues/Guides/UIContentsGuidePresenter.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Residents/UIVillagerTalkBubble.h"
#include "Features/PipoControl/Residents/VillagerTalkDecorator.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"
#include "Features/VillageLife/NpcVillage/NPCVillagePipoControlModeStarter.h"
#include "Features/VillageLife/NpcVillage/NPCVillageTransitionService.h"
#include "Features/VillageLife/Residents/ResidentInteractionBehaviour.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Previews/Widgets/SmallWidgets.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Players/UnlockRecords.h"
#include "Saves.pb.h"
#include "Server/Tests/WalkTest.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Core/Components/StreetLife.h"
#include "World/Graphics/PostProcess/PostProcess.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/StreetLife/Placed/PlacedPipoRepo.h"
#include "World/StreetLife/Walkers/PipoSpawnSystem.h"

namespace Nimb::Server {

// Keeps no state of its own: each helper looks up what it needs in the running game. While a
// resident talks he is switched off and a copy with a fixed name stands for him, which is how the
// helpers tell the stages of a talk.
class ResidentsOfTheGame : public WalkTest {
protected:
    // Any popup on the stack counts as talk. That is why ReadToTheEnd also serves to get rid of
    // guides.
    static bool IsTalking() { return Get<Framework::PopupStack>().Count() > 0; }
    // Taps one fixed spot until the stack of popups is empty. The tap comes before the check, so
    // there is at least one even if nothing is open. False means that something stayed open.
    static bool ReadToTheEnd() {
        return StepUntil([] {
            SyntheticInput::Tap({200, 300});
            Rest();
            return !IsTalking();
        });
    }
    // A guide may hang under any root canvas, so all are searched. Without a guide nothing
    // happens, which allows a call in every step.
    static void CloseGuide() {
        for (const Canvas* canvas : Canvas::Roots()) {
            auto* guide = canvas->Owner().GetComponentInChildren<UIContentsGuidePresenter>();
            if (guide) guide->Close();
        }
    }
    // The player comes near, since people are only there for those who see them.
    template <class Behaviour>
    static SceneObject* Meet(PipoCharacterController& pipo) {
        // Searches anew at each call and keeps no pointer, since the residents may change while
        // steps go by. Several kinds are registered under the same type, and the Behaviour
        // component tells them apart.
        const auto find = [&]() -> SceneObject* {
            const auto* manager = IVillageInteractionObjectManager::CurrentActive();
            for (SceneObject* resident :
                 manager->GetRegisteredObjects(VillageInteractionObjectType::VillagerPerkPipo)) {
                if (resident->GetComponent<Behaviour>()) return resident;
            }
            return nullptr;
        };
        if (!StepUntil(find)) return nullptr;
        const Vector3 place = find()->GetTransform().Position();
        // Beside him along x and a little above, looking back at him: for a resident at (10, 0, 5)
        // the player lands at (14, 1, 5) and faces towards smaller x.
        pipo.ForcePosition(place + Vector3{4, 1, 0}, Quaternion::LookRotation(Vector3::Left));
        // Being registered is not enough, he must also be active. The result is null if that does
        // not happen.
        return StepUntil([&] { return find() && find()->IsActiveInHierarchy(); }) ? find() : nullptr;
    }
    // Until the resident speaks, and a copy stands in his place.
    static bool TalkTo(PipoCharacterController& pipo, SceneObject& resident) {
        // Calls the interaction directly, without a tap on the screen. All three signs must then
        // hold in the same step: an open popup, a copy, and the resident himself switched off.
        pipo.GetComponent<IPipoInteraction>()->Interaction(resident, 0);
        return StepUntil([&] { return IsTalking() && FindCopy() && !resident.IsActiveInHierarchy(); });
    }
    // On the screen.
    static Vector2 BubbleOver(const SceneObject& person) {
        const Vector3 feet = person.GetTransform().Position();
        const auto bubbles =
            Scenes::FindObject("ControlModePipoObjectRoot")->GetComponentsInChildren<UIVillageInteractionPinBubble>();
        // The bubbles are not asked whose they are, so the one nearest to the person's position is
        // taken. There must be at least one, since the result is dereferenced at once.
        const auto* nearest = *std::ranges::min_element(
            bubbles, {}, [&](const auto* bubble) { return Distance(feet, bubble->GetTransform().Position()); });
        // Bubbles are seen through a camera of their own, so the point, 56 units up within the
        // body of the bubble, is projected with that one and not with the camera of the world.
        const Vector3 point = Get<Camera>("PinCamera")
                                  .WorldToScreenPoint(nearest->GetTransform().Find("Body")->TransformPoint({0, 56, 0}));
        return {point.x, point.y};
    }
    // His controls give way while somebody speaks.
    static bool AreControlsShown(bool isWanted) {
        const auto& controls = *Scenes::FindObject("Controls")->GetComponent<CanvasGroup>();
        // Compares with exactly 1 or 0, so a fade halfway through does not count yet.
        return StepUntil([&] { return controls.Alpha == (isWanted ? 1 : 0); });
    }
    // Finds the decorator, even on an inactive object, and waits until its bubbles are there. The
    // callers take the count after this as the usual one.
    static VillagerTalkDecorator& FillStreets() {
        VillagerTalkDecorator* streets = nullptr;
        for (const SceneObject* root : Scenes::Active().RootObjects()) {
            if (!streets) streets = root->GetComponentInChildren<VillagerTalkDecorator>(Inactive::Included);
        }
        EXPECT_TRUE(StepUntil([&] { return streets->SpawnedBubblesCount() > 0; }));
        // The wait above ends with the first bubble. The further steps give the others time to
        // come, or the usual count would be too low.
        Step(100);
        return *streets;
    }
    // Null as long as no copy stands in the scene, so it also serves as a condition.
    static SceneObject* FindCopy() { return Scenes::FindObject("PipoBase_VillageInteractionObject"); }
    // One number for the state of all walkers. Speeds of 1, 1 and 1.5 give 3.5, and if one of the
    // first two were left standing after a talk it would be 2.5. A walker lost or doubled changes
    // it too, unless he stands still.
    static float SumOfSpeeds() {
        float sum = 0;
        EntityQuery(Get<World>("WorldRoaming").Entities(),
                    With<const PipoVillagerComponent, const PedestrianComponent>())
            .ForEach([&](const PedestrianComponent& villager) { sum += villager.Speed; });
        return sum;
    }
    // For what the container of the scene holds under a name, such as its several cameras. This
    // overload would hide the Get of the base class, so the using declaration below brings that
    // one back.
    template <class T>
    static T& Get(const char* id) {
        return Scenes::Active().GetContainer().Resolve<T>(id);
    }
    using WalkTest::Get;
};

TEST_F(ResidentsOfTheGame, TellSomethingToWhoeverTapsTheirBubble) {
    const Task<SceneObject*> bubble = Get<Framework::SceneObjectResolverRegistry>().GetAsync("VillagerTalkBubble.0");
    ASSERT_TRUE(StepUntil([&] { return bubble.IsCompleted(); }));
    std::vector<PlayEventType> events;
    // Listening begins before the first click, so no event is missed, and lasts as long as this
    // object lives.
    const Subscription listening = Get<Framework::GlobalEventBus>().OnPlayEvent.Subscribe(
        [&](PlayEventType event, const auto&) { events.push_back(event); });
    auto& talk = *bubble.GetResult()->GetComponent<UIVillagerTalkBubble>();
    talk.HandleOnClick();
    // No step lies between the two clicks, as with a hasty finger.
    talk.HandleOnClick();
    ASSERT_TRUE(StepUntil(&IsTalking));
    ASSERT_TRUE(ReadToTheEnd());
    // Counted after the talk has been read, so an event that comes only at its end is included.
    EXPECT_EQ(1, std::ranges::count(events, PlayEventType::Home_TalkToStreetPipoCount)) << "Two taps are one.";
    EXPECT_EQ("", WaitForRest());
}

TEST_F(ResidentsOfTheGame, AreBackHoweverOftenTheirVillageGoesOutOfSight) {
    VillagerTalkDecorator& streets = FillStreets();
    const int usual = streets.SpawnedBubblesCount();
    // More often than there are residents, and each time before the first of them stands there.
    for (int i = 0; i < 100; ++i) {
        streets.Undecorate();
        streets.Decorate();
    }
    // If every round lost one resident for good, a hundred rounds would leave none. The comparison
    // allows for more than the usual number, since several bubbles may come in one step.
    EXPECT_TRUE(StepUntil([&] { return streets.SpawnedBubblesCount() >= usual; }));
}

TEST_F(ResidentsOfTheGame, WalkAboutOnlyOnce) {
    // Fails for each line of kind Error or above, from here to the end of the test.
    const Log::Listener errors([](const LogLine& line) { EXPECT_GT(LogKind::Error, line.Kind) << line.Text; });
    const VillagerTalkDecorator& streets = FillStreets();
    const int usual = streets.SpawnedBubblesCount();
    for (int i = 0; i < 20; ++i) {
        // As on the way to another island.
        Get<PlacedPipoRepo>().Clear();
        for (const auto& pipo : Get<Model::PerkPipoRecordSet>()) {
            // Every pipo is announced again although the streets are already full, which must not
            // put a second one of the same kind on them.
            Get<PlacedPipoEventBus>().OnFillPipoInShop(pipo->PerkKey());
        }
        Step(20);
    }
    // Exactly the usual number, other than in the test before: here one too many is as wrong as
    // one too few.
    EXPECT_EQ(usual, streets.SpawnedBubblesCount());
}

TEST_F(ResidentsOfTheGame, AnswerWalkersAndGoOnWithTheirLives) {
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    ASSERT_TRUE(ReadToTheEnd()) << "A guide explains the first walk.";
    // One round for each kind of resident. A failed ASSERT leaves only this lambda, so the test
    // goes on with the next line after the call.
    const auto talkTo = [&](SceneObject* resident) {
        ASSERT_TRUE(resident);
        // Taken before the talk, as the measure for the time after it.
        const float speeds = SumOfSpeeds();
        ASSERT_TRUE(TalkTo(*pipo, *resident));
        // He may have walked on until the copy was there.
        EXPECT_LT(Distance(resident->GetTransform().Position(), FindCopy()->GetTransform().Position()), 1);
        EXPECT_TRUE(AreControlsShown(false));
        ASSERT_TRUE(ReadToTheEnd());
        // The copy must be gone and the original back before the speeds are compared, for only
        // then is the talk over in the streets as well.
        EXPECT_TRUE(StepUntil([&] { return !FindCopy() && resident->IsActiveInHierarchy(); }));
        EXPECT_FLOAT_EQ(speeds, SumOfSpeeds());
        EXPECT_TRUE(AreControlsShown(true));
    };
    talkTo(Meet<VillagerPipoInteractionBehaviour>(*pipo));
    talkTo(Meet<PlacedPipoInteractionBehaviour>(*pipo));
    EXPECT_EQ("", GoHome());
}

TEST_F(ResidentsOfTheGame, AreBackWhenTheWalkEndsInTheMiddleOfATalk) {
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    ASSERT_TRUE(ReadToTheEnd());
    const float speeds = SumOfSpeeds();
    SceneObject* resident = Meet<VillagerPipoInteractionBehaviour>(*pipo);
    ASSERT_TRUE(resident);
    ASSERT_TRUE(TalkTo(*pipo, *resident));
    // Ends the walk from outside while the popup is open and the copy stands, so clearing up
    // cannot wait for the talk to be read.
    Get<IVillageRoamingStartService>().StartAsync_MyVillage(false);
    ASSERT_TRUE(StepUntil([] { return IsIn(GameModeKeys::MyVillage); }));
    ASSERT_TRUE(ReadToTheEnd());
    EXPECT_EQ("", GoHome());
    // Asked without waiting: once the player is home the copy has to be gone.
    EXPECT_FALSE(FindCopy());
    EXPECT_FLOAT_EQ(speeds, SumOfSpeeds());
}

TEST_F(ResidentsOfTheGame, LeaveNothingBehindWhenTheyGoWhileTheyTalk) {
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    ASSERT_TRUE(ReadToTheEnd());
    SceneObject* resident = Meet<PlacedPipoInteractionBehaviour>(*pipo);
    ASSERT_TRUE(resident);
    ASSERT_TRUE(TalkTo(*pipo, *resident));
    // From here on the pointer must not be used any more, so the test asks only for the copy.
    Destroy(resident);
    ASSERT_TRUE(ReadToTheEnd());
    EXPECT_TRUE(StepUntil([] { return !FindCopy(); }));
    EXPECT_EQ("", GoHome());
}

TEST_F(ResidentsOfTheGame, FulfilTheWishThatThePlayerTalksToThem) {
    ChangePlayer(Get<Model::UserRecord>().Mid.ToString(), [](Saves::Player& player) {
        // He still needs guides.
        auto& features = *player.mutable_unlockedfeatures();
        features.erase(std::remove(features.begin(), features.end(), "TriggerGuideRemove"), features.end());
    });
    // Runs the set-up a second time by hand, after the save has been changed.
    SetUp();
    PipoCharacterController* pipo = StartToWalk();
    ASSERT_TRUE(pipo);
    // Gives a function and not a value, so that StepUntil can read the flag anew in each step. The
    // second pair of brackets in hasFlag(202)() reads it at once.
    const auto hasFlag = [](int flag) { return [flag] { return Get<Model::TutorialFlagRecord>()[flag]; }; };
    ASSERT_TRUE(StepUntil([&] {
        // Repeated in each step, as the guide may open only after the waiting has begun.
        CloseGuide();
        return hasFlag(201)();
    })) << "A guide explains the first walk.";
    SceneObject* resident = Meet<PlacedPipoInteractionBehaviour>(*pipo);
    ASSERT_TRUE(resident);
    ASSERT_TRUE(TalkTo(*pipo, *resident));
    // The talk alone is not enough: the flag may come only once it has been read.
    EXPECT_FALSE(hasFlag(202)());
    ASSERT_TRUE(ReadToTheEnd());
    EXPECT_TRUE(StepUntil(hasFlag(202)));
}

TEST_F(ResidentsOfTheGame, TalkInVillagesOfTheirOwnToo) {
    ASSERT_TRUE(StartToWalk()) << "One walk follows another.";
    const auto looks = Get<PipoAppearanceServiceCollection>().ToPipoAppearance(nullptr);
    const Task<> entry = Get<INPCVillageTransitionService>().EnterAsync("FirstVillage", looks);
    ASSERT_TRUE(StepUntil([&] { return entry.IsCompleted(); }));
    ASSERT_TRUE(IsIn(GameModeKeys::NPCVillage));
    PipoCharacterController* pipo = StartToWalk(GameModeKeys::NPCVillage);
    ASSERT_TRUE(pipo);
    const auto people = [] {
        return IVillageInteractionObjectManager::CurrentActive()->GetRegisteredObjects(
            VillageInteractionObjectType::NPCForTable);
    };
    // All five must be there before front() is used below.
    ASSERT_TRUE(StepUntil([&] { return people().size() == 5; }));
    EXPECT_TRUE(Scenes::FindObject("SpringSky")) << "The village names its own sky.";
    EXPECT_TRUE(Contains(Get<PostProcessFlag>().Peek(), PostProcessType::Bloom)) << "Its lamps glow at night.";
    ASSERT_TRUE(ReadToTheEnd());
    const Vector3 start = pipo->GetTransform().Position();
    // Eleven units ahead of the start and looking back, which puts the camera, behind him, further
    // out still.
    pipo->ForcePosition(start + Vector3::Forward * 11, Quaternion::LookRotation(Vector3::Back));
    pipo->GetComponent<PipoControlCameraController>()->CreateCamera();
    Step(10);
    EXPECT_GT(Get<CameraArm>().CameraDistance(), 15) << "The walls around the village are in nobody's way.";
    const Transform& person = people().front()->GetTransform();
    // Four units in front of the person, in the person's own space, and looking against their
    // forward direction. So the two stand face to face whichever way the person is turned.
    pipo->ForcePosition(person.TransformPoint({0, 0.2f, 4}), Quaternion::LookRotation(-person.Forward()));
    pipo->GetComponent<PipoControlCameraController>()->CreateCamera();
    // What the player would talk to at this moment, or null. It is waited for again after each
    // talk before it is dereferenced.
    const auto meant = [] { return IVillageInteractionObjectManager::CurrentActive()->GetInteractableObject(); };
    ASSERT_TRUE(StepUntil(meant));
    // Nobody falls silent for it.
    meant()->GetComponent<NPCInteractionBehaviour>()->StartDialogue("NoStory");
    Step(50);
    // Three units above his feet, as the camera of the world shows it, so that the tap meets him
    // where he is drawn.
    const Vector3 head =
        Get<Camera>("WorldCamera").WorldToScreenPoint(meant()->GetTransform().TransformPoint({0, 3, 0}));
    SyntheticInput::Tap({head.x, head.y});
    ASSERT_TRUE(StepUntil(&IsTalking)) << "He answers whoever taps him.";
    ASSERT_TRUE(ReadToTheEnd());
    ASSERT_TRUE(StepUntil(meant));
    SyntheticInput::Tap(BubbleOver(*meant()));
    ASSERT_TRUE(StepUntil(&IsTalking)) << "Or the bubble over him.";
    ASSERT_TRUE(ReadToTheEnd());
    ASSERT_TRUE(StepUntil(meant));
    const Vector3 view = Get<Camera>("WorldCamera").GetTransform().Forward();
    const Vector2 bubble = BubbleOver(*meant());
    // A drag that begins on the bubble: twenty moves of 10 pixels with a step after each, from 0
    // to 190, and the release at 200. It has to turn the view although a mere tap there would
    // start a talk.
    SyntheticInput::Press(bubble);
    for (float way = 0; way < 200; way += 10) {
        SyntheticInput::MoveTo(bubble + Vector2{way, 0});
        Step(1);
    }
    SyntheticInput::Release(bubble + Vector2{200, 0});
    Step(10);
    // Both directions have length 1, so a distance of 0.2 means a turn of about 11 degrees.
    EXPECT_GT(Distance(view, Get<Camera>("WorldCamera").GetTransform().Forward()), 0.2f) << "Others look around.";
    EXPECT_EQ("", GoHome());
    EXPECT_EQ(CameraClearFlags::Skybox, Scenes::Active().GetContainer().Resolve<Camera>("WorldCamera").ClearFlags);
}

// People are bumped into, and whoever does so slides past them.
TEST_F(ResidentsOfTheGame, AnswerFromWhereverThePlayerBumpsIntoThem) {
    const auto looks = Get<PipoAppearanceServiceCollection>().ToPipoAppearance(nullptr);
    Get<INPCVillageTransitionService>().EnterAsync("FirstVillage", looks);
    PipoCharacterController* pipo = StartToWalk(GameModeKeys::NPCVillage);
    ASSERT_TRUE(pipo);
    const auto* manager = IVillageInteractionObjectManager::CurrentActive();
    const auto people = [&] { return manager->GetRegisteredObjects(VillageInteractionObjectType::NPCForTable); };
    ASSERT_TRUE(StepUntil([&] { return people().size() == 5; }));
    ASSERT_TRUE(ReadToTheEnd());
    for (const SceneObject* person : people()) {
        for (int angle = 0; angle < 360; angle += 45) {
            const Quaternion way = Quaternion::Euler(0, static_cast<float>(angle), 0);
            // Five units back against the way, half a unit aside and half a unit up. At angle 0
            // that is (-0.5, 0.5, -5) from the person, so he runs into a shoulder and not straight
            // into the middle.
            pipo->ForcePosition(person->GetTransform().Position() - way * Vector3{0.5f, -0.5f, 5}, way);
            pipo->GetComponent<PipoControlCameraController>()->CreateCamera();
            SyntheticInput::PressKey(Key::Up);
            Step(40);
            SyntheticInput::ReleaseKey(Key::Up);
            // Without the key, so that he comes to a stop before the question is asked.
            Step(20);
            // Asks only whether somebody can be talked to from there, not whether it is this very
            // person.
            EXPECT_TRUE(manager->GetInteractableObject()) << person->Name << " from " << angle;
        }
    }
    EXPECT_EQ("", GoHome());
}

TEST_F(ResidentsOfTheGame, WearTheColoursOfTheirVillage) {
    const auto seenFromAfar = [] { return Get<PipoSpawnSystem>().Material()->GetTexture(InternedText("_MainTex")); };
    const Texture* const usual = seenFromAfar();
    // Its content does not matter, since textures are compared by address.
    Texture2D festive(1, 1);
    auto& colours = *AssetCatalog::Instance().Find<StreetPipoTextureCatalog>("StreetPipoTextureCatalog");
    // The catalogue is shared, so the former texture is kept and put back at the end. The new one
    // lives only as long as this test.
    const Handle<Texture> before = std::exchange(colours.Simple, festive);
    // A known catalogue changes the texture, and an unknown key leaves the usual one.
    for (const auto& [key, expected] : {std::pair("StreetPipoTextureCatalog", static_cast<const Texture*>(&festive)),
                                        std::pair("NoColours", usual)}) {
        auto& starter = Get<NPCVillagePipoControlModeStarter>();
        const auto village = starter.Load("FirstVillage");
        // Must be set before the start below, which is given this village. The two rounds differ
        // in nothing else.
        village->PipoTextureCatalogKey = key;
        starter.StartAsync(village, Get<PipoAppearanceServiceCollection>().ToPipoAppearance(nullptr));
        EXPECT_TRUE(StartToWalk(GameModeKeys::NPCVillage));
        EXPECT_EQ(expected, seenFromAfar()) << key;
        ASSERT_TRUE(ReadToTheEnd());
        EXPECT_EQ("", GoHome());
        // The colours have to go with the village, or the next round would begin with the wrong
        // ones.
        EXPECT_EQ(usual, seenFromAfar()) << key;
    }
    colours.Simple = before;
}

TEST_F(ResidentsOfTheGame, LeaveThePlayerWhereHeIsWhenTheirVillageIsMissing) {
    const Task<> entry = Get<INPCVillageTransitionService>().EnterAsync("NoVillage", {});
    // The failure is kept in the task and thrown by GetResult.
    EXPECT_THROW(entry.GetResult(), FileNotFoundException);
    // Time in which a change of mode begun halfway would show.
    Step(5);
    EXPECT_TRUE(IsIn(GameModeKeys::MyVillage));
    EXPECT_EQ("", WaitForRest());
}

}
