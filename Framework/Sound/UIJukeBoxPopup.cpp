/*
 * Lets a tester play an event by its path and load sound banks from web addresses into the running
 * game. A press on the load button turns shared links into direct ones, then downloads the two
 * banks in turn; each download goes through LoadBankWithUrl to SoundPlayer::ReloadBank, and Report
 * turns the result into log lines and the list of names. The popup can be destroyed during a
 * download, so the coroutines ask IsAlive after waiting before they go on to use the player or the
 * texts.
 */
#include "Framework/Sound/UIJukeBoxPopup.h"

#include <fmt/format.h>

#include <algorithm>

#include "Engine/Core/Text.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Web/WebRequest.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Framework/System/Gates/LoadingFlag.h"

namespace Nimb::Framework {

namespace {

const RegisterScreen<UIJukeBoxPopup> registeredJukeBox("UIJukeBoxPopup");

constexpr std::string_view eventPrefix = "event:/";
constexpr std::string_view bankExtension = ".bank";
// Of the service where the makers of sounds share their files.
constexpr std::string_view sharePrefix = "https://drive.google.com/file/d/";
constexpr std::string_view downloadPrefix = "https://drive.google.com/uc?export=download&id=";

// Removes every occurrence, not just one at the end: "A.bank.bank" without ".bank" is "A". The
// part must not be empty, since an empty one is found forever.
std::string Without(std::string text, std::string_view part) {
    for (auto at = text.find(part); at != std::string::npos; at = text.find(part)) text.erase(at, part.size());
    return text;
}

// Without a header the last part of the address is the name: "banks/Master.bank" gives
// "Master.bank". With the header `attachment; filename="Master.bank"` the second part matches,
// with its leading space, and loses its quotes. A header that has no file name throws, which
// LoadBankAsync writes to the log.
std::string FilenameOf(const std::string& disposition, const std::string& url) {
    if (disposition.empty()) {
        const auto parts = Split(url, '/', SplitOptions::RemoveEmpty);
        return parts.empty() ? "" : parts.back();
    }
    for (const std::string& part : Split(disposition, ';', SplitOptions::RemoveEmpty)) {
        if (!part.starts_with("filename=") && !part.starts_with(" filename=")) continue;
        const auto pieces = Split(part, '=', SplitOptions::RemoveEmpty);
        if (pieces.size() > 1) return Without(pieces[1], "\"");
    }
    throw FormatException("The server does not name the file: " + disposition);
}

}

void UIJukeBoxPopup::OnStart() {
    for (std::string& name : _soundPlayer->GetLoadedBankNames()) _loadedBankNames.insert(std::move(name));
    RefreshLoadedBankText();
}

void UIJukeBoxPopup::HandleOnClickPlayButton() {
    std::string path = _playInputField->Text();
    if (path.empty()) return;
    // "se/saw" becomes "event:/se/saw", while a full path stays as it is.
    if (!path.starts_with(eventPrefix)) path.insert(0, eventPrefix);
    // Only the last instance is remembered, so it has to be stopped before it is overwritten, or
    // nothing here could stop it any more.
    StopLastPlaySound();
    _lastPlaySoundEventInstance = _soundPlayer->Create(path);
    AddLog(path + "플레이");
    _soundPlayer->Play(_lastPlaySoundEventInstance);
    RefreshLog();
}

void UIJukeBoxPopup::HandleOnClickBankDownAndLoadButton() {
    if (_bankLoading) return AddAndRefreshLog("뱅크 로드중입니다.");
    const auto addressIn = [](const InputField& field) {
        std::string direct;
        // On false the output is empty, so the text of the field is used unchanged.
        return TryConvertGoogleDriveUrlToDirectDownloadUrl(field.Text(), direct) ? direct : field.Text();
    };
    LoadBankAsync(addressIn(*_bankUrlField), addressIn(*_assetBankUrlField));
}

bool UIJukeBoxPopup::TryConvertGoogleDriveUrlToDirectDownloadUrl(std::string_view sourceUrl, std::string& downloadUrl) {
    downloadUrl.clear();
    if (!sourceUrl.starts_with(sharePrefix)) return false;
    sourceUrl.remove_prefix(sharePrefix.size());
    // The id ends at the next slash: "abc/view" after the share prefix gives the download prefix
    // plus "abc". Without a slash, find gives npos and substr takes all that is left.
    downloadUrl.append(downloadPrefix).append(sourceUrl.substr(0, sourceUrl.find('/')));
    return true;
}

Task<> UIJukeBoxPopup::LoadBankAsync(std::string bankUrl, std::string assetBankUrl) {
    _bankLoading = true;
    // Optional because the flag itself may not be injected. The scope lives in the coroutine, so
    // it also ends on an early return.
    std::optional<LoadingFlagScope> loading;
    if (_loadingFlag) loading.emplace(*_loadingFlag);
    try {
        // A failed request does not throw but is reported, and the second bank is still tried. An
        // exception skips the second bank.
        co_await LoadBankAsync(std::move(bankUrl));
        if (!IsAlive()) co_return;
        co_await LoadBankAsync(std::move(assetBankUrl));
    } catch (const std::exception& error) {
        if (IsAlive()) AddAndRefreshLog(fmt::format("[Exception] {}", error.what()));
    }
    _bankLoading = false;
}

// The address is taken by value, so that it lives in the coroutine while it waits; a reference
// could outlast the caller's string.
Task<> UIJukeBoxPopup::LoadBankAsync(std::string url) {
    const LoadBankResult result = co_await LoadBankWithUrl(url);
    if (IsAlive()) Report(url, result);
}

// BankLoadSuccess and IsBankReplaced together choose the last line. Loaded means added or
// replaced; replaced but not loaded means that the old bank is gone and the new one failed, so its
// name leaves the list. After a failed request IsNotBankType still has its default of true, so the
// line about the extension appears as well.
void UIJukeBoxPopup::Report(const std::string& url, const LoadBankResult& result) {
    if (!result.RequestSuccess) AddLog(url + "이 다운로드에 실패하였습니다. 네트워크 상태를 확인하세요");
    if (result.IsNotBankType) AddLog("파일 확장자가 .bank가 아닙니다. 구글 드라이브라면 공유상태를 확인하세요.");
    if (result.BankLoadSuccess) {
        _loadedBankNames.insert(result.BankName);
        AddLog(result.BankName + (result.IsBankReplaced ? "이 교체되었습니다." : "가 추가되었습니다."));
    } else if (result.IsBankReplaced) {
        _loadedBankNames.erase(result.BankName);
        AddLog(result.BankName + " 로드에 실패하여 Bank가 Unload되었습니다.");
    } else {
        AddLog(result.BankName + " 로드에 실패하였습니다.");
    }
    RefreshLoadedBankText();
    RefreshLog();
}

Task<LoadBankResult> UIJukeBoxPopup::LoadBankWithUrl(std::string url) {
    const WebTransfer transfer({.Url = url});
    co_await transfer.WaitAsync();
    if (transfer.Result() != WebResult::Success) co_return LoadBankResult{};
    const std::string filename = FilenameOf(transfer.Header("Content-Disposition"), url);
    // IsNotBankType keeps its default of true here, which is how Report learns of the wrong
    // extension.
    if (!filename.ends_with(bankExtension)) co_return LoadBankResult{.RequestSuccess = true};
    const std::string bankName = Without(Without(filename, "\""), bankExtension);
    if (!IsAlive()) co_return LoadBankResult{};
    const auto [isLoaded, isReplaced] = _soundPlayer->ReloadBank(transfer.Body(), bankName, url);
    // The values go by position, in the order of the struct's fields; the false is IsNotBankType.
    co_return LoadBankResult{true, bankName, false, isLoaded, isReplaced};
}

void UIJukeBoxPopup::AddLog(const std::string& text) { _log.insert(0, "- " + text + "\n"); }
void UIJukeBoxPopup::RefreshLog() { _logText->Text = _log; }
void UIJukeBoxPopup::AddAndRefreshLog(const std::string& text) {
    AddLog(text);
    RefreshLog();
}

void UIJukeBoxPopup::RefreshLoadedBankText() {
    // The set keeps the names sorted and without duplicates.
    _loadedBankText->Text = fmt::format("{}", fmt::join(_loadedBankNames, "\n"));
}

// Also runs before anything was played, when the instance is still the default one.
void UIJukeBoxPopup::StopLastPlaySound() { _soundPlayer->Stop(_lastPlaySoundEventInstance, SoundStop::Immediately); }

void UIJukeBoxPopup::Describe(ComponentRecord<UIJukeBoxPopup>& record) {
    using Self = UIJukeBoxPopup;
    record.Field("_playInputField", &Self::_playInputField);
    record.Field("_bankUrlField", &Self::_bankUrlField);
    record.Field("_assetBankUrlField", &Self::_assetBankUrlField);
    record.Field("_loadedBankText", &Self::_loadedBankText);
    record.Field("_logText", &Self::_logText);
    record.Injects<&Self::_soundPlayer, &Self::_loadingFlag>();
    record.Operations<&Self::HandleOnClickPlayButton, &Self::HandleOnClickBankDownAndLoadButton>();
}

}
