/*
 * Sets up a world in which dialogue tests can play stories, tap through them and check what
 * happened. Data flows from the sample world's files through tables and a story locator into the
 * container, from which the dialogue player is fetched. Dialogue bus events and the events that
 * stories run end up in one journal string, so a test can compare a single text to see what came
 * in which order. A test can start a talk with Play, drive it with TapUntilEnd, then look at the
 * journal and at Leftovers.
 */
#pragma once

#include "Data/Files/PathTranslator.h"
#include "Data/Structures/StoryLocator.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Sound/Sound.h"
#include "Features/Dialogues/Player/DialoguePlayer.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/Sound/SoundInstaller.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Interruptions/InterruptionEnvironmentState.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/DayNight/Time/DayNightTime.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

// Gives the same {0, 1} for conditions and missions alike, so what a test sees does not depend on
// progress made during it.
struct NewPlayerOfTest : IAccountConditionChecker {
    PlayConditionProgress GetProgress(const PlayCondition&) const override { return {0, 1}; }
    PlayConditionProgress GetProgress(const EventMissionKey&) const override { return {0, 1}; }
};

struct EventsOfTest : Object, IDialogueEventRunner {
    explicit EventsOfTest(std::string& journal) : Journal(journal) {}
    Task<> RunAsync(Framework::DialogueEventType eventType) override {
        // The space keeps the name apart from what stands before it, such as the marks that
        // ListenToDialogues writes into the same string.
        Journal += " " + EnumName(eventType);
        return {};
    }
    std::string& Journal;
};

// The screen, the people and the stories of the sample world, without its village.
class TalksTest : public Framework::ScreensTest {
protected:
    TalksTest() {
        AddProgramArt();
        Sound::LoadProgramBanks();
        Data::TableInstaller::InstallBindings(container, tables);
        BindPlayer();
        BindArt();
        container.BindSingle<InterruptionEnvironmentState>();
        container.BindInterfacesAndSelfSingle<InterruptionLock>();
        container.BindSingle<DialogueEventBus>();
        container.BindSingle<CommonPopupOpener>();
        container.BindSingle(SceneObject::Create<Camera>("World")).WithId("WorldCamera");
        container.BindSingle<IDialogueEventRunner>(events);
        Framework::SoundInstaller::InstallProjectServices(container);
        Framework::MainSceneParts::InstallPart("Dialogues", container);
        // Comes last because it fetches the DialogueEventBus from the container, which must have
        // been bound above.
        ListenToDialogues();
    }

    // This body runs before the members and the base are destroyed, so sound stops while the
    // things bound here still exist.
    ~TalksTest() override { Sound::Shutdown(); }

    // One tap after the other until it is over.
    // Stories are read in the background, which takes many frames on a busy machine.
    bool TapUntilEnd(const Task<>& talk, int patience = 40'000) {
        // A talk that is over already gets no tap. With the default patience the loop gives up
        // after 40,000 taps of 3 frames, that is 120,000 frames, and the result is then false.
        while (!talk.IsCompleted() && patience-- > 0) {
            SyntheticInput::Tap({200, 300});
            Frames(3);
        }
        return talk.IsCompleted();
    }
    Task<> Play(const std::string& source) { return Get<DialoguePlayer>().PlayRawStringAsync(source); }
    // Empty when a dialogue has given back all that it took.
    std::string Leftovers() {
        std::string left = Get<Framework::PopupStack>().Count() > 0 ? "popup " : "";
        if (Get<Framework::BackKeyIgnoreFlag>()) left += "touches ";
        if (Get<InterruptionEnvironmentState>().OnGoingFlowFlag) left += "interruptions ";
        // Compares addresses, not hours: the provider must give back the very object that BindArt
        // handed to it, even if another one shows the same time.
        return left + (&Get<DayNightTimeProvider>().Get() == &time ? "" : "hour ");
    }

    std::string journal;
    // Keeps a reference to the journal, so the journal has to be declared before it.
    EventsOfTest events{journal};
    GlobalDayNightTime time;

private:
    void BindPlayer() {
        // The player owns one pipo, with perk key 1, under the same Mid as the user record.
        pipos.Add(std::make_shared<Model::PerkPipoRecord>(PerkPipoGuid{user.Mid, PerkKey(1)}));
        container.BindSingle(user);
        container.BindSingle(pipos);
        container.BindSingle<IAccountConditionChecker>(conditions);
    }
    template <class Bundle>
    void BindBundle(const std::string& placeholder) {
        // Loading needs frames to go on, so the loop below runs them until the bundle is there;
        // waiting without frames could last forever.
        const auto bundle = Framework::AssetCatalogUtils::LoadAssetBundleAsync(placeholder);
        while (!bundle.IsCompleted()) Frames();
        container.BindSingle(std::make_shared<Bundle>(bundle.GetResult()));
    }
    void BindArt() {
        BindBundle<Framework::DialoguePlayerAssetBundle>("Feature_DialoguePlayer_Placeholder");
        BindBundle<PipoAssetBundle>("ArtAssets_Pipo_Placeholder");
        container.BindInterfacesAndSelfSingle<PipoAppearanceServiceCollection>();
        container.BindSingle(std::make_shared<DayNightTimeProvider>(time));
        container.BindSingle(stories).WithId("DialogueLocator");
        container.BindSingle<Framework::DialogueAssetLoader>();
    }
    void ListenToDialogues() {
        auto& bus = Get<DialogueEventBus>();
        // Marks are short so that a whole run reads as one word: a sequence with the single story
        // Hello gives "<+Hello-Hello>".
        listening += bus.OnStartSequence.Subscribe([this] { journal += "<"; });
        listening += bus.OnEndSequence.Subscribe([this] { journal += ">"; });
        listening += bus.OnStartStory.Subscribe([this](const std::string& name) { journal += "+" + name; });
        listening += bus.OnEndStory.Subscribe([this](const std::string& name) { journal += "-" + name; });
    }

    // The order of these members matters: world feeds paths and stories, paths feeds tables, and
    // user feeds pipos. They are initialized from top to bottom before the constructor body binds
    // them.
    const std::filesystem::path world = FindResource("SampleWorld") / "PatchData";
    Data::PathTranslator paths{world};
    Data::TableLoader tables{paths};
    StoryLocator stories{world / "InkDialogueLocalized"};
    Model::UserRecord user{Mid("mira"), "Mira", Level::One, {}, Level::One};
    Model::PerkPipoRecordSet pipos{user.Mid};
    NewPlayerOfTest conditions;
};

}
