/*
 * Puts the rules and quests on top of the services of the base game and runs frames until the
 * quests have started. The bindings go into a container whose parent holds those services, so a
 * rule can resolve both. They have to be complete before the first rule is asked for, which the
 * constructor does right after installing them.
 */
#include "Server/Tests/RuledGame.h"

#include "Data/Preferences/UserPreferenceInstaller.h"
#include "Data/Structures/StructureInstaller.h"
#include "Engine/Core/ResourceFiles.h"
#include "Framework/System/SceneObjects/SceneObjectModder.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Accounts/LoginManagerBridge.h"
#include "Game/Quests/QuestSystem.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Network/World/ArchivedAttractionRepo.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Server {

using namespace Nimb::Game;

namespace {

// Has no state, so one object can serve each game of the process. Whoever asks for an account gets
// an empty one.
struct NoAccounts : IGameAccounts {
    GameAccount Current() const override { return {}; }
    Task<GameAccount> FindAsync(Mid) override { co_return {}; }
} noAccounts;

}

RuledGame::RuledGame(int gamePort, const std::string& mid, const std::string& gameToken, IClock& clock)
    : Server::Game(gamePort, mid, gameToken, clock) {
    InstallRules();
    while (Rule<QuestSystem>().IsStarting()) FrameLoop::Run(0.01F);
}

void RuledGame::InstallRules() {
    _rules.BindSingle<Framework::GlobalEventBus>();
    _rules.BindSingle<Framework::SceneObjectRegistry>();
    _rules.BindSingle<Framework::SceneObjectModder>();
    _rules.BindSingle<IGameAccounts>(noAccounts);
    // The game itself loads the scenes that the rules ask for, so the container refers back to its
    // owner here.
    _rules.BindSingle<IGameSceneLoader>(*this);
    _rules.BindSingle<LoginManagerBridge>();
    _rules.BindInterfacesAndSelfSingle<Network::ArchivedAttractionRepo>();
    _rules.BindInterfacesAndSelfSingle<Network::StructureModelRecordRepo>();
    _rules.BindInterfacesSingle<PlayConditionCommitSubscriber>();
    Data::StructureInstaller::InstallBindings(_rules, FindResource("SampleWorld") / "PatchData");
    Data::UserPreferenceInstaller::InstallBindings(_rules);
    for (const char* part : {"Rules", "Quests"}) Framework::MainSceneParts::InstallPart(part, _rules);
}

}
