#include "Server/Tests/HastyPlayTest.h"

#include <fmt/format.h>

#include "Base/Time/Clock.h"
#include "Base/Time/ClockUtils.h"
#include "Engine/Core/Log.h"
#include "Engine/Frame/Application.h"
#include "Engine/Input/Raycaster.h"
#include "Saves.pb.h"
#include "Server/Players/Letters.h"
#include "Server/Players/NewPlayer.h"
#include "Server/Tests/Items.h"
#include "Server/Tests/WayHome.h"

namespace Nimb::Server {

namespace {

constexpr int hour = 3600;

// The number behind that word of the command line.
int Argument(std::string_view name, int usual) {
    std::ifstream line("/proc/self/cmdline");
    std::string word;
    while (std::getline(line, word, '\0')) {
        if (word == name && std::getline(line, word, '\0')) return std::stoi(word);
    }
    return usual;
}

// What the game says when it does not know what has happened, mostly before it begins anew. And all that stands below.
std::string FindApology() {
    std::string apology;
    for (const Canvas* canvas : Canvas::Roots()) {
        for (const UIText* text : canvas->Owner().GetComponentsInChildren<UIText>()) {
            const bool isFirst =
                text->Text.starts_with("Something went wrong") || text->Text.find("Exception") != std::string::npos;
            if (isFirst || !apology.empty()) apology += text->Text + "\n";
        }
    }
    return apology;
}

std::string WhatLiesAt(Vector2 place) {
    const auto hits = Raycaster::RaycastAll(place);
    std::string text;
    const Transform* at = hits.empty() ? nullptr : &hits.front().Target->GetTransform();
    for (; at; at = at->Parent()) text += at->Owner().Name + " < ";
    return text;
}

void FailOnError(const LogLine& line) {
    // Keys that do nothing for now say so, and so does the game when it begins anew, as after a logout. Whoever closes
    // the page of accounts has not logged in.
    const bool isMeant = line.Text.starts_with("BackKeyIgnoredException") ||
                         line.Text.starts_with("[GameSceneLoader] BootingScene") ||
                         line.Text.ends_with("User canceled login (100007)");
    if (line.Kind < LogKind::Error || isMeant) return;
    ADD_FAILURE() << "The log: " << line.Text << "\n" << line.StackTrace;
}

// Where he is, what others hold, and what lies before the buttons.
std::string DescribeGame() {
    std::string text = HastyPlayer::Whereabouts() + "; ";
    if (Nimb::Game::MainScene::IsInPlay()) text += Nimb::Game::FindLeftovers(Services());
    for (const Choice& choice : FindChoices()) {
        if (choice.IsOnScreen()) text += fmt::format("\n{}: {}", choice.Name, WhatLiesAt(choice.Place));
    }
    return text;
}

}

HastyPlayTest::HastyPlayTest()
    : _dice(static_cast<unsigned>(Argument("--seed", 1))), _player(static_cast<unsigned>(Argument("--seed", 1))) {}

void HastyPlayTest::Play(Line line, PlayerStart start) {
    _line = line;
    _start = start;
    std::optional<Log::Listener> errors;
    if (line == Line::Good) errors.emplace(&FailOnError);
    Restart(start);
    // A neighbour whose railway lacks tracks, which others can give.
    if (start == PlayerStart::Village) NewPlayer();
    Scenes::Load("Splash");
    const int acts = Argument("--acts", 100);
    for (int act = 1; act <= acts; ++act) {
        PassTime();
        if (line == Line::Bad) Disturb();
        _player.Act();
        LookForFaults();
        // Without a server the game itself may end.
        if (_dice.Pick(200) == 0 || Application::IsQuitRequested()) End();
        if (act % 80 == 0) ComeHome();
    }
    ComeHome();
}

void HastyPlayTest::PassTime() {
    Pass(Seconds(_dice.Pick(400) == 0 ? 30 * hour : _dice.IsChance(2) ? hour : 1));
    if (_dice.IsChance(2)) PutAway();
}

// On both sides. The server's clock stands still until the next act, so that of the game begins a little behind it.
void HastyPlayTest::Pass(Seconds time) {
    Wait(time);
    if (!Nimb::Game::MainScene::IsInPlay()) return;
    constexpr int longestAct = 60'000;
    const UtcTime shown = ClockUtils::Now(Services().Resolve<IClock>());
    Services().Resolve<IClockAdjustable>().AdjustOffsetMs += now.GetValue() - shown.GetValue() - longestAct;
}

void HastyPlayTest::PutAway() {
    Application::SetPaused(true);
    for (int frames = _dice.Pick(3); frames >= 0; --frames) FrameLoop::Run(0.03f);
    Pass(Seconds(_dice.Pick(hour)));
    Application::SetPaused(false);
}

void HastyPlayTest::Disturb() {
    constexpr const char* faults[] = {"kind=lost&delay=50", "kind=refused", "kind=refused&status=14",
                                      "kind=garbled",       "delay=1500",   "delay=400"};
    if (_dice.IsChance(15)) Post(std::string("/control/faults?path=&") + _dice.PickFrom(faults));
    if (_dice.Pick(200) == 0) Restart(_start);
    if (_dice.Pick(300) == 0) {
        Post("/control/maintenance?minutes=10");
        _player.Act();
        Post("/control/maintenance?minutes=0");
    }
}

void HastyPlayTest::LookForFaults() {
    const std::string apology = _line == Line::Good ? FindApology() : "";
    EXPECT_EQ("", apology);
    if (_player.IdleActs() == 0 || _player.IdleActs() % 60 != 0) return;
    // A beginner is kept until his robot is done, which the game's clock may be a minute late to tell.
    Pass(Seconds(60));
    if (StepUntil([] { return std::ranges::any_of(FindChoices(), &Choice::IsInFront); })) return;
    ADD_FAILURE() << "There is nothing to press any more: " << DescribeGame();
    End();
}

void HastyPlayTest::ComeHome() {
    Delete("/control/faults");
    // Beginners are led by the hand.
    if (_start == PlayerStart::EmptyLand) return ExpectPurseToBeSaved();
    if (!GoHome()) {
        ADD_FAILURE() << "There is no way home: " << DescribeGame();
        return End();
    }
    // Something new may come up by itself.
    StepUntil([] { return Nimb::Game::FindLeftovers(Services()).empty() || !IsHome(); });
    if (IsHome()) EXPECT_EQ("", Nimb::Game::FindLeftovers(Services()));
    ExpectPurseToBeSaved();
    if (IsHome()) _player.TakeShortcut();
}

// In whatever goes on.
void HastyPlayTest::End() {
    Log::Info("[HastyPlayer] ends the game in " + HastyPlayer::Whereabouts());
    if (Application::IsQuitRequested() || _dice.IsChance(50)) {
        EndProgram();
        LetMonthsPass();
    }
    Scenes::Load("Splash");
}

// Nobody presses long enough to climb the ladders of masters, creators and the season.
void HastyPlayTest::LetMonthsPass() {
    const std::string mid = CorvishSDK::LoginData::LastLoggedInMidOnlyForReference();
    if (mid.empty() || !PlayerStore(folder / "players.db", {}).Find(mid)) return;
    ChangePlayer(mid, [this](Saves::Player& player) {
        SendMail(player, "Present", fmt::format(R"({{"VeskMasterExp":{}}})", 1 + _dice.Pick(5000)), now);
        constexpr FunctionalItemKey tourTicket(1006), presentForPipos(1007);
        for (const FunctionalItemKey item : {tourTicket, presentForPipos}) SetAmount(player, item, 100);
        player.mutable_veskpass()->set_veskpassexp(player.veskpass().veskpassexp() + _dice.Pick(500));
        auto& user = *player.mutable_world()->mutable_simpleuserinfo();
        user.set_creatorexp(user.creatorexp() + _dice.Pick(5000));
        player.mutable_fame()->set_totalblueprintsellcount(player.fame().totalblueprintsellcount() + _dice.Pick(500));
    });
}

}
