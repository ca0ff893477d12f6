/*
 * Sets up the rule editor for tests that work it by taps. The constructor binds the game's texts,
 * a friendly server and a player's perks, then the map and the signals, and only then runs the
 * installer; the scene gets an area and a prop last. Derived tests change the map through Scene()
 * and look at the result on the screen. TextsOfGame reads its texts from the resource files, so
 * the tests compare against real sentences.
 */
#pragma once

#include <fstream>
#include <regex>

#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/Button.h"
#include "Engine/Sound/Sound.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/PlayMapRuleEditorInstaller.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Features/MultiPlay/Props/Tests/PropServices.h"
#include "Framework/Screens/Tests/ScreensTest.h"
#include "Framework/Widgets/Previews/IBlockTemplateLoader.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Network/Player/InputApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

// The game's own texts, in the language that a test wants.
class TextsOfGame : public ITextProvider {
public:
    // Shared by all instances and read at each lookup, so a change works at once. A test that
    // changes it must set it back, or later tests see the other language.
    static inline std::string Language = "en";

    std::optional<std::string> TryGet(const TextKey& key) const override {
        // Throws for a language that was not read below.
        const auto& texts = _texts.at(Language);
        const auto found = texts.find(key.Text());
        return found == texts.end() ? std::nullopt : std::optional(found->second);
    }
    // Keeps the texts, since they are read just once, on construction.
    void Clear() override {}

private:
    using Texts = std::unordered_map<std::string, std::string>;
    static Texts Read(const std::string& language) {
        // Takes one entry from a line: <string name="Ok">Fine</string> gives "Ok" and "Fine". The
        // text ends at the first "<", an entry spread over lines is passed over, and XML escapes
        // stay as they are.
        static const std::regex row(R"re(<string name="([^"]+)">([^<]*)<)re");
        std::ifstream file(FindResource("SampleWorld") / "PatchData/Texts" / (language + ".xml"));
        Texts texts;
        std::smatch found;
        for (std::string line; std::getline(file, line);) {
            // emplace keeps the first text if a name comes twice.
            if (std::regex_search(line, found, row)) texts.emplace(found[1], found[2]);
        }
        return texts;
    }

    std::map<std::string, Texts> _texts{{"en", Read("en")}, {"ko", Read("ko")}};
};

// A server that dislikes one text, and a player who owns all blocks.
struct FriendlyWorld : Object,
                       Network::IInputApi,
                       IBlockUnlockedChecker,
                       Framework::IBlockTemplateLoader,
                       Framework::ISoundPlayer {
    using Interfaces =
        Types<Network::IInputApi, IBlockUnlockedChecker, Framework::IBlockTemplateLoader, Framework::ISoundPlayer>;
    // Answers without waiting for anything, and refuses exactly "Bad!", which tests type to see a
    // refusal.
    Task<std::shared_ptr<const Protocol::ProtoValidateNameRes>> ValidateNameAsync(std::string text, bool,
                                                                                  bool) override {
        auto answer = std::make_shared<Protocol::ProtoValidateNameRes>();
        auto& verdict = *answer->mutable_namevalidationresult();
        verdict.set_isvalid(text != "Bad!");
        if (!verdict.isvalid()) verdict.set_errortype(Protocol::Other);
        co_return answer;
    }
    bool IsUnlocked(BlockKey) const override { return true; }
    bool IsLocked(BlockKey) const override { return false; }
    std::optional<MeshAndMaterial> TryLoadSimple(BlockKey) override { return std::nullopt; }
    void PlayOneShot(std::string_view) override {}
    void PlayOneShot(const Guid&) override {}
};

// The editor of rules over a small map, operated by fingers.
class RuleEditorTest : public Framework::ScreensTest {
protected:
    RuleEditorTest() {
        Sound::LoadProgramBanks();
        editor.BindSingle(gameTexts);
        container.BindInterfacesSingle<FriendlyWorld>();
        editor.BindSingle<CommonPopupOpener>();
        pipos.Add(std::make_shared<Model::PerkPipoRecord>(PerkPipoGuid{Mid("me"), PerkKey(1)}));
        editor.BindSingle(pipos);
        editor.BindSingle<PlaySettingProperties>();
        // Writes a new map out and reads it back, so the tests work on a map that has been through
        // its saved form.
        map = PlayMapEdited(PlayMapEdited::New().Serialize(), editor.Resolve<PlaySettingProperties>());
        editor.BindSingle(map);
        editor.BindSingle<SignalBus>();
        // Done before the installer, so that what it sets up finds the signals declared.
        DeclareEditorSignals(editor.Resolve<SignalBus>());
        PlayMapRuleEditorInstaller::InstallBindings(editor);
        AddStocks();
        Frames(2);
    }
    void TearDown() override {
        // The screens go first, while the editor's services still exist, and the sound goes last.
        ScreensTest::TearDown();
        editor.Dispose();
        Sound::Shutdown();
    }

    // Needs a scene in the map; a test that erases them all must not call this.
    PlaySceneEdited& Scene() { return *map.Scenes.front(); }
    void AddStocks() {
        const auto area = std::make_shared<PlayStockAreaEdited>();
        const auto prop = std::make_shared<PlayStockPropEdited>();
        area->Name = "Goal";
        prop->Name = "Crate";
        prop->StockId = PlayStockKey(1);
        prop->AppearanceKey = PlayPropAppearanceKey(28);
        // Replaces whatever stocks the scene had.
        Scene().Stocks = {area, prop};
    }

    // Taps the middle of the first graphic in the object, or of the object itself if it has none,
    // because the drawn part can lie elsewhere than its owner's rectangle.
    static void TapOn(const SceneObject& object) {
        const auto* graphic = object.GetComponentInChildren<Graphic>();
        const RectTransform& place = graphic ? graphic->Owner().GetRectTransform() : object.GetRectTransform();
        const Vector2 middle = place.GetRect().Center();
        const Vector3 world = place.TransformPoint({middle.x, middle.y, 0});
        const Camera* camera = object.GetComponentInParent<Canvas>()->WorldCamera();
        // Without a camera on the canvas, world points are taken as screen points.
        const Vector3 point = camera ? camera->WorldToScreenPoint(world) : world;
        SyntheticInput::Tap({point.x, point.y});
        // Gives the press and what follows from it time to be handled.
        Frames(2);
    }

    PropServices props{container};
    TextRepo gameTexts{std::make_unique<TextsOfGame>()};
    Model::PerkPipoRecordSet pipos{Mid("me")};
    PlayMapEdited map;
    // Declared last, so it is destroyed before the map, texts and perks that were bound into it.
    Container editor{&container};
};

}
