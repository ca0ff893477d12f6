/*
 * Runs the title as one chain of awaited steps: find the server and log in, measure the downloads,
 * check the game account, download, load the bundles, log in to the game and hand over to the main
 * scene. Each step shows its status while it runs, and what it returns feeds the later ones. A
 * failure anywhere unwinds the chain to RunAsync, where HandleFailure decides between silence,
 * restart and a prompt. The music runs beside the chain and shares only the sound instances with
 * it. Since the scene may go during a wait, code that resumes checks for that first.
 */
#include "Game/Title/TitlePresenter.h"

#include "Base/Scenes/EngineApp.h"
#include "Base/Time/Calendar.h"
#include "CorvishSDK/Core/LoginData.h"
#include "Data/Files/PatchDataPath.h"
#include "Data/Patches/LocalVersionLoader.h"
#include "Data/Preferences/AccountPreferences.h"
#include "Data/Preferences/BootingPrefs.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Core/Log.h"
#include "Engine/Frame/Application.h"
#include "Engine/Platform/Device.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Framework/System/IPrompt.h"
#include "Framework/System/Scenes/GameSceneLoader.h"
#include "Framework/System/Versions/VersionStringBehaviour.h"
#include "Game/Accounts/SettingsWraps.h"
#include "Game/Analytics/Context/CorvishLogContextManager.h"
#include "Game/Analytics/Crashes/FirebaseCrashlyticsUtils.h"
#include "Game/Analytics/Events/FunnelLogger.h"
#include "Game/Analytics/Listeners/CdnSyncEventListener.h"
#include "Game/Analytics/Listeners/GrpcExchangeHandler.h"
#include "Game/Title/AccountSteps.h"
#include "Game/Title/Arrival.h"
#include "Game/Title/DataSteps.h"
#include "Game/Title/ServerSteps.h"
#include "Game/Title/TitleExchangeHandler.h"
#include "Network/Requests/GrpcChannel.h"
#include "Network/Requests/MetadataProvider.h"
#include "Network/Requests/SenderUtils.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<TitlePresenter> registeredTitlePresenter;
constexpr const char* titleJingleEvent = "event:/music/jingle_title";
constexpr const char* titleBgmEvent = "event:/music/title";
constexpr double waitingJingleSeconds = 4;

// Handed to the network services as a function, so the token is read from the session whenever
// they call it and not fixed at the time they are made.
std::string AccessToken() { return CorvishSDK::LoginData::Session().GameAccessToken(); }

}

void TitlePresenter::OnAwake() { View.LoadingProgressBar->SetActive(false); }

void TitlePresenter::OnStart() {
    PlayMusicAsync();
    // After such a failure the chain is not started at all. The answer to the prompt leads on, by
    // a restart or by quitting.
    if (_sceneLoader->TakeFailure()) {
        // The data may be damaged. Without its version it is downloaded again.
        std::error_code ignored;
        // With the error code, remove reports trouble there instead of throwing, so the prompt
        // below is reached even if the file cannot be deleted.
        std::filesystem::remove(PatchDataPath::GetDirectory() / LocalVersionLoader::VersionFileName, ignored);
        PromptUnhandledErrorAsync();
    } else {
        RunAsync();
    }
}

void TitlePresenter::OnDestroy() {
    _soundPlayer->Stop(_jingleInstance, SoundStop::Immediately);
    _soundPlayer->Stop(_bgmInstance, SoundStop::Immediately);
}

// OnStart does not wait for this, so the jingle sounds while the steps already run. After four
// seconds the title music takes its place, unless the scene has gone in the meantime.
Task<> TitlePresenter::PlayMusicAsync() {
    _jingleInstance = _soundPlayer->Create(titleJingleEvent);
    _soundPlayer->Play(_jingleInstance);
    co_await Delay(waitingJingleSeconds);
    if (!IsAlive()) co_return;
    _soundPlayer->Stop(_jingleInstance, SoundStop::Immediately);
    _bgmInstance = _soundPlayer->Create(titleBgmEvent);
    _soundPlayer->Play(_bgmInstance);
}

void TitlePresenter::StopBgm() { _soundPlayer->Stop(_bgmInstance, SoundStop::AllowFadeOut); }

void TitlePresenter::StopWhenGone() const {
    if (!IsAlive()) throw OperationCancelledException();
}

// A step without progress changes only the text. Nothing hides the bar again once it is shown, so
// it keeps its last fill during such a step.
void TitlePresenter::ShowStep(const TitleStep& step) {
    View.LoadingStatusText->Text = step.GetLoadingStatusText();
    const std::optional<float> progress = step.Progress();
    if (!progress) return;
    View.LoadingProgressBar->SetActive(true);
    View.LoadingProgressFill->FillAmount = *progress;
}

// Nobody awaits this task, so it has to catch everything itself. The cancellation thrown by
// StopWhenGone ends here too, and is dropped because the scene is no longer alive.
Task<> TitlePresenter::RunAsync() {
    try {
        co_await RunChainAsync();
    } catch (...) {
        // The next title is on its way already.
        if (IsAlive()) HandleFailure(std::current_exception());
    }
}

void TitlePresenter::HandleFailure(const std::exception_ptr& error) {
    // Such as for a maintenance, of which the player has been told.
    if (Application::IsQuitRequested()) return;
    try {
        // The rethrow sorts the error by type. Only the last branch logs and asks; a new exception
        // whose thrower has already told the player needs its own empty branch, or a second prompt
        // appears.
        std::rethrow_exception(error);
    } catch (const KnownTitleSceneException&) {
        _sceneLoader->RestartApp();
    } catch (const RestartWhileLoginException&) {
        // Whoever threw one of these has told the player, and restarts or quits.
    } catch (const QuitWhileLoginException&) {
    } catch (const RetryLimitExceededException&) {
    } catch (const RestartWhileRequestException&) {
    } catch (...) {
        Log::Exception(error);
        PromptUnhandledErrorAsync();
    }
}

Task<> TitlePresenter::PromptUnhandledErrorAsync() {
    const bool restarts =
        co_await PromptUtils::PromptYesNoAsync(*_prompt, TitleSceneTextKeys::AskRestartAppByTitleUnhandledErrorTitle,
                                               TitleSceneTextKeys::AskRestartAppByTitleUnhandledErrorDesc);
    if (!IsAlive()) co_return;
    // Yes restarts and no quits, so neither answer leaves the player on a title whose chain has
    // ended.
    restarts ? _sceneLoader->RestartApp() : EngineApp::Instance().Quit();
}

Task<> TitlePresenter::RunChainAsync() {
    const GameServer server = co_await FindServerAsync();
    const bool isUpdatedCatalog = co_await Run<UpdateAssetCatalogSubroutine>(server.Endpoints.CataloguedUrlProvider);
    FirebaseCrashlyticsUtils::SetDetailVersionInfo();
    CdnSyncEventListener syncLogger;
    // The syncer keeps a pointer to syncLogger. Declared after it, the syncer is destroyed first
    // and does not outlive its listener.
    const auto syncer = MakeOwned<Syncer>(PatchDataPath::GetDirectory(), PatchDataPath::GetStageDirectory(),
                                          *server.Endpoints.DataUrlProvider, &syncLogger);
    const Downloads downloads = co_await MeasureDownloadsAsync(*syncer, isUpdatedCatalog);

    // The data version is part of what these services are made with, so the downloads have to be
    // measured before. They are shared because the arrival takes them on into the main scene.
    const auto services = std::make_shared<NetworkServices>(ApiInstaller::CreateNetworkServices(
        server.Endpoints,
        {&AccessToken, server.Mid, downloads.DataVersion, std::make_shared<CorvishLogContextManager>()}, *_clock,
        *_sceneLoader));
    const auto exchangeHandler = MakeOwned<TitleExchangeHandler>(*_prompt);
    services->Sender->SetRetryHandler(*exchangeHandler);
    services->Sender->RegisterListener(*exchangeHandler);
    const auto exchangeLogger = MakeOwned<GrpcExchangeHandler>();
    services->Sender->RegisterListener(*exchangeLogger);
    const auto accountApi = services->GetAccountApi();
    // The route is asked for before the download but followed only after the bundles are loaded.
    // Register leads to the registering login, any other value to the plain one.
    const LoginRoute route = co_await Run<GameServerAccountCheckSubroutine>(*accountApi);
    View.VersionString->SetDataVersion(downloads.DataVersion);

    co_await DownloadAsync(*syncer, downloads);
    const auto assetBundles = std::make_shared<AssetBundlesForMainScene>(co_await Run<AssetLoadSubroutine>());
    TitleFunnel::LogBegin(TitleFunnel::Step::LoginGameServer);
    // The next day may begin before the player is there. Then he asks for his events anew.
    const GameDate today = _calendar->Today();
    const auto login = route == LoginRoute::Register
                           ? co_await Run<GameServerRegisterLoginSubroutine>(*accountApi, *_prompt)
                           : co_await Run<GameServerLoginSubroutine>(*accountApi);
    TitleFunnel::LogEnd(TitleFunnel::Step::LoginGameServer);
    AccountPreferences(login->Records.User.Mid).LastRequestedEventDate.Set(today.GetValue());
    // The services go on to the main scene, while exchangeHandler ends with this coroutine and
    // speaks through the title's prompt. So it is withdrawn from both of its roles before the
    // handover.
    services->Sender->UnsetRetryHandler(*exchangeHandler);
    services->Sender->UnregisterListener(*exchangeHandler);
    HandOver({services, assetBundles, login});
}

// The order follows what each step needs: the endpoints give the channel over which the clock is
// synchronised, and the login gives the user id for the crash reports and the version string.
// Crash events are registered only after provisioning, once the preference has been read.
Task<TitlePresenter::GameServer> TitlePresenter::FindServerAsync() {
    _deepLinkListener->BeforeProvisioning();
    co_await Run<ProvisioningSubroutine>(*_prompt);
    if (BootingPrefs::IsCrashlyticsLogEnabled()) FirebaseCrashlyticsUtils::RegisterEventHandler();
    co_await Run<RequestPermissionSubroutine>();
    const EndpointSet endpoints = co_await Run<EndpointSetSubroutine>(*_prompt, Device::ApplicationVersion());
    FirebaseCrashlyticsUtils::SetEndpoint(endpoints);
    TitleFunnel::LogBegin(TitleFunnel::Step::LoginCorvish);
    const Mid mid = co_await Run<CorvishLoginSubroutine>(*_prompt, *_sceneLoader);
    TitleFunnel::LogEnd(TitleFunnel::Step::LoginCorvish);
    FirebaseCrashlyticsUtils::SetUserId(mid);
    View.VersionString->SetUserMID(mid.ToString());
    const auto channel = std::make_shared<GrpcChannelProvider>(endpoints.GameApi());
    co_await Run<GameServerTimeSyncSubroutine>(channel, *_clockAdjustable, *_prompt);
    co_return GameServer{endpoints, mid};
}

Task<TitlePresenter::Downloads> TitlePresenter::MeasureDownloadsAsync(Syncer& syncer, bool isUpdatedCatalog) {
    const CheckVersionResult data = co_await Run<CheckPatchVersionSubroutine>(*_prompt, syncer);
    // The patch size goes in so that the space check covers the data as well, and the size of the
    // assets comes back.
    const std::int64_t assetSize = co_await Run<DiskSpaceCheckSubroutine>(*_prompt, data.PatchSize, isUpdatedCatalog);
    const Downloads downloads{data.LatestCommit, data.PatchRequired, data.PatchSize,
                              static_cast<std::uint64_t>(assetSize), isUpdatedCatalog};
    // The notice names the sum of both sizes. Data of 30 MB and assets of 10 MB are announced as
    // 40MB.
    if (data.PatchRequired) {
        co_await NoticeDownloadAsync(TitleSceneTextKeys::AskDownloadPatchData_Title,
                                     TitleSceneTextKeys::AskDownloadPatchData_Desc,
                                     downloads.DataSize + downloads.AssetSize);
    }
    co_return downloads;
}

Task<> TitlePresenter::DownloadAsync(Syncer& syncer, Downloads downloads) {
    // Both fill one bar.
    const float total = static_cast<float>(downloads.DataSize + downloads.AssetSize);
    // With 30 MB of data and 10 MB of assets the share is 0.25, so the data step is given 0.75 of
    // the bar and the asset step the rest. If both sizes are zero, the test avoids dividing by
    // zero and the data step gets the whole bar.
    const float assetShare = total > 0 ? static_cast<float>(downloads.AssetSize) / total : 0;
    if (downloads.IsDataNeeded) {
        TitleFunnel::LogBegin(TitleFunnel::Step::DownloadCdn);
        co_await Run<PatchDataSubroutine>(syncer, *_prompt, 1 - assetShare);
        TitleFunnel::LogEnd(TitleFunnel::Step::DownloadCdn);
    }
    // From here on the downloaded texts have the say.
    _textRepo->Clear();
    if (!downloads.IsUpdatedCatalog) co_return;
    // When data was required, MeasureDownloadsAsync has already announced a sum that includes the
    // assets. With no data bytes, they are announced here by themselves.
    if (downloads.DataSize == 0) {
        co_await NoticeDownloadAsync(TitleSceneTextKeys::AskDownloadPatchAsset_Title,
                                     TitleSceneTextKeys::AskDownloadPatchAsset_Desc, downloads.AssetSize);
    }
    if (downloads.AssetSize > 0) co_await Run<PatchAssetSubroutine>(*_prompt, assetShare);
}

Task<> TitlePresenter::NoticeDownloadAsync(EmbeddedTextKey title, EmbeddedTextKey description, std::uint64_t size) {
    const std::string message =
        EmbeddedTextRepo::Get(description) + "\n(" + TitlePatchUtils::FormatPatchSize(size) + ")";
    co_await PromptUtils::PromptAsync(*_prompt, title, message);
    // The scene may go while the popup is open. Throwing here keeps the download from starting for
    // a title that no longer exists.
    StopWhenGone();
}

void TitlePresenter::HandOver(Arrival arrival) {
    // The main scene goes on using this sender, so the session token has to be in its metadata
    // before the loading begins.
    arrival.Services->Sender->MetadataProvider().SetSessionTokenEntry(arrival.Login->SessionToken);
    View.LoadingStatusText->Text = EmbeddedTextRepo::Get(TitleSceneTextKeys::LoadComplete);
    StopBgm();
    // The lambda takes over the arrival, which keeps the services, bundles and login alive until
    // the container of the main scene is filled. Nothing may read arrival after this move.
    _sceneLoader->LoadMainAsync([arrival = std::move(arrival)](Container& container) { arrival.Bind(container); },
                                SceneTransition::Covered);
}

void TitlePresenter::Describe(ComponentRecord<TitlePresenter>& record) {
    using Self = TitlePresenter;
    record.Injects<&Self::_sceneLoader, &Self::_clock, &Self::_clockAdjustable, &Self::_calendar, &Self::_prompt,
                   &Self::_textRepo, &Self::_soundPlayer, &Self::_deepLinkListener>();
}

}
