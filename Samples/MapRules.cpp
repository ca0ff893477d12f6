/*
 * Both sample screens open the rule editor's panel on the CoinHunt preset, one for the first stock
 * of its first scene, the other for the scene itself. MakeEditor fills a child container with the
 * map read from its file, and ShowRulesAsync pushes the panel with that container and hands the
 * scene to the presenter.
 */
#include "Data/Files/PathTranslator.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Interface/UIText.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/PlayMapRuleEditorInstaller.h"
#include "Features/MapEditor/Rules/UIPlayRuleSetEditorPresenter.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"
#include "Samples/GameScreens.h"

// The rules of a map that comes with the game. What is changed is gone afterwards.
namespace Nimb::Samples {

namespace {

using namespace Game;

// Outlives the panel.
Container& MakeEditor(Container& game) {
    game.BindInterfacesSingle<StandaloneBuildModeBlockUnlockedChecker>();
    auto editor = std::make_shared<Container>(&game);
    // The game's container takes a share in the editor, so the plain reference returned below
    // stays valid after this function ends.
    game.BindSingle(editor);
    const PlayMapPresetInfo& preset = game.Resolve<PlayMapPresetTable>()[PlayMapPresetKey("CoinHunt")];
    editor->BindSingle<PlaySettingProperties>();
    // The settings have to be bound before this line, which resolves them to build the map.
    editor->BindSingle(std::make_shared<PlayMapEdited>(preset.ReadFromFile(game.Resolve<PathTranslator>()),
                                                       editor->Resolve<PlaySettingProperties>()));
    editor->BindSingle<SignalBus>();
    DeclareEditorSignals(editor->Resolve<SignalBus>());
    PlayMapRuleEditorInstaller::InstallBindings(*editor);
    return *editor;
}

// Holder and title come by value, as the caller returns at the first wait while the panel still
// loads.
Task<> ShowRulesAsync(Container& editor, RuleHolderInfo holder, std::string title) {
    SceneObject* panel = co_await editor.Resolve<Framework::PanelOpener>().PushAsync("UIPlayRuleSetPanel", editor);
    panel->GetTransform().Find("Safe/Card/Title")->GetComponent<UIText>()->Text = title;
    panel->GetComponentInChildren<UIPlayRuleSetEditorPresenter>()->LoadContent(
        holder, editor.Resolve<PlayMapEdited>().Scenes.front());
}

const RegisterGameScreens mapRules("map-rules", [](Container& game) {
    Container& editor = MakeEditor(game);
    // Needs a map with at least one scene and one stock in it.
    const auto coin = editor.Resolve<PlayMapEdited>().Scenes.front()->Stocks.front();
    ShowRulesAsync(editor, RuleHolderInfo::Stock(coin), coin->Name);
});
const RegisterGameScreens mapRulesScene("map-rules-scene", [](Container& game) {
    ShowRulesAsync(MakeEditor(game), RuleHolderInfo::Scene(), "1");
});

}

}
