#include "App/Program.h"

#include <fmt/format.h>

#include <cstdlib>
#include <thread>

#include "App/LinkScheme.h"
#include "App/LocalServer.h"
#include "App/PlayerData.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Frame/Application.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Input/InputMethod.h"
#include "Engine/Input/SyntheticInput.h"
#include "Engine/Input/WindowInput.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Native/Ads/AppsFlyer.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/GameLock.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rooms/RoomManager.h"
#include "Engine/Sound/Sound.h"
#include "Engine/Sound/SoundDevice.h"
#include "Game/Main/MainScene.h"

namespace Nimb::App {

using namespace Engine;
using Clock = std::chrono::steady_clock;

namespace {

// Without a window every run shows the same pictures, however fast the machine is.
constexpr float secondsPerFrame = 1.0f / 60;
// For a game that was about to close when it heard of us.
constexpr std::chrono::seconds waitForOtherGame{5};
// For one that hears nothing any more, and has only to write what it keeps.
constexpr std::chrono::seconds waitForClosingGame{30};

float SecondsBetween(Clock::time_point from, Clock::time_point to) {
    return std::chrono::duration<float>(to - from).count();
}

void WaitForNextFrame(Clock::time_point begin) {
    const std::chrono::duration<double> length(1.0 / Application::TargetFrameRate());
    std::this_thread::sleep_until(begin + std::chrono::duration_cast<Clock::duration>(length));
}

// Mesa maps its cache of shaders into memory. Once the disk is full, the next shader would end the process, and others
// may fill it while the game runs.
void SpareFullDisk() {
    constexpr std::int64_t neededMegabytes = 100;
    if (Device::FreeDiskMegabytes() < neededMegabytes) setenv("MESA_SHADER_CACHE_DISABLE", "true", 1);
}

std::string ReadScreen() {
    std::string texts;
    for (const Canvas* canvas : Canvas::Roots()) {
        for (const UIText* text : canvas->Owner().GetComponentsInChildren<UIText>()) texts += "\n  " + text->Text;
    }
    return texts;
}

}

Program::Program(ProgramOptions options) : _options(std::move(options)) {
    if (_options.IsGame() && _options.HasWindow()) RunLogged(&ClaimLinks);
    Paths::SetPersistentData(DataOf(_options.Start));
    if (_options.IsGame() && _options.HasWindow()) ClaimPlayerData();
    if (_options.IsGame()) _links.emplace(Paths::PersistentData());
    // First of all, so that it is ready when the title asks for it.
    if (_options.IsGame()) KeepLocalServerAsync(_options.Start);
    SpareFullDisk();
    const InputMethod::HiddenFromWindow hidden;
    _graphics = _options.HasWindow() ? GraphicsContext::OpenWindow("Lumaret", _options.Width, _options.Height)
                                     : GraphicsContext::OpenOffscreen(_options.Width, _options.Height);
    if (_options.HasWindow()) {
        RunLogged([&] { _graphics->SetIcon(ReadImageFile(FindIcon())); });
        Sound::SetDevice(SoundDevice::Open());
    }
    Sound::LoadProgramBanks();
    AssetCatalog::Instance().AddFolder(FindResource("Art"));
    AssetCatalog::BuiltIn().AddFolder(FindResource("BuiltIn"));
    if (!_options.Link.empty()) AppsFlyer::OpenLink(_options.Link);
    Scenes::Load(_options.Scene);
}

Program::~Program() {
    // Whoever opens a link from now on wants another game.
    _links.reset();
    FrameLoop::Shutdown();
    Sound::Shutdown();
}

void Program::Run() { _options.HasWindow() ? RunInWindow() : RunWithoutWindow(); }

void Program::ClaimPlayerData() {
    const std::filesystem::path folder = Paths::PersistentData();
    // Files are written until the very end of the process.
    static const GameLock& lock = *new GameLock(folder);
    Clock::time_point limit = Clock::now() + waitForClosingGame;
    for (bool isTold = false; !lock.TryTake(); std::this_thread::sleep_for(std::chrono::milliseconds(50))) {
        // It comes to the front even for a link that it does not take.
        if (!isTold && (LinkPipe::Send(folder, _options.Link) || LinkPipe::Send(folder, ""))) {
            isTold = true;
            limit = Clock::now() + waitForOtherGame;
        }
        if (Clock::now() < limit) continue;
        throw InvalidOperationException("The game runs already, with the player in " + folder.string() + ".");
    }
}

// An empty one comes from a start that finds this game running.
void Program::TakeLinks() {
    const auto link = _links ? _links->Take() : std::nullopt;
    if (!link) return;
    _graphics->BringToFront();
    if (!link->empty()) AppsFlyer::OpenLink(*link);
}

void Program::RunFrame(float seconds) {
    TakeLinks();
    _graphics->BeginFrame();
    FrameLoop::Run(seconds);
    Graphics::RenderFrame();
}

void Program::RunInWindow() {
    WindowInput input(*_graphics->Window());
    Clock::time_point last = Clock::now();
    while (!Application::IsQuitRequested()) {
        const Clock::time_point begin = Clock::now();
        RunLogged([&input] { input.Read(); });
        RunFrame(SecondsBetween(std::exchange(last, begin), begin));
        _graphics->Present();
        WaitForNextFrame(begin);
    }
}

void Program::WaitForPlay() {
    const Clock::time_point limit = Clock::now() + std::chrono::minutes(3);
    // Nobody is there to answer a new player's questions either.
    const auto isThere = [isNew = _options.Start == GameStart::FromNothing] {
        return isNew ? Scenes::IsLoaded() && Scenes::Active().Name == "Main" : Game::MainScene::IsInPlay();
    };
    const auto isWaiting = [&] { return !isThere() && !Application::IsQuitRequested() && Clock::now() < limit; };
    for (int frame = 1; isWaiting(); ++frame) {
        RunFrame(secondsPerFrame);
        _graphics->Present();
        // Nobody is there to agree to the download.
        if (Scenes::Active().Name == "Title" && frame % 60 == 0) SyntheticInput::Strike(Key::Escape);
    }
    if (isThere()) return;
    throw InvalidOperationException(fmt::format("The player did not reach the village. The scene {} showed:{}",
                                                Scenes::Active().Name, ReadScreen()));
}

void Program::RunWithoutWindow() {
    if (_options.WaitsForPlay) WaitForPlay();
    Clock::time_point last = Clock::now();
    for (int frame = 1; frame <= *_options.Frames && !Application::IsQuitRequested(); ++frame) {
        const Clock::time_point begin = Clock::now();
        const float seconds = SecondsBetween(std::exchange(last, begin), begin);
        // Other players have clocks as well.
        const bool isInRoom = RoomManager::Running() != nullptr;
        RunFrame(isInRoom ? seconds : secondsPerFrame);
        if (frame == *_options.Frames && !_options.Picture.empty()) {
            WritePngFile(_graphics->ReadPixels(), _options.Picture, PngAlpha::Drop);
        }
        _graphics->Present();
        if (isInRoom) WaitForNextFrame(begin);
    }
}

}
