/*
 * Gathers the version of the program, the player's Mid and the version of the game data, and shows
 * them as lines of one text. Every value goes through Set, which stores it under its type and
 * writes the whole text anew. The store exists only from OnAwake on, so a value handed over
 * earlier is dropped.
 */
#include "Framework/System/Versions/VersionStringBehaviour.h"

#include "Base/Interface/Texts.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/Versions/VersionUtils.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<VersionStringBehaviour> registeredVersionStringBehaviour;
}

void VersionStringBehaviour::OnAwake() {
    if (!_text) _text = GetComponent<UIText>();
    // Must come before the first Set, which does nothing while there is no map.
    _versionInfoDic.emplace();
    Set(TitleVersionType::Version, VersionUtils::GetOriginalAppVersion());
    const std::string mid = _loginManager ? _loginManager->Mid() : "";
    // An empty Mid gets no line, rather than a label without a value.
    if (!mid.empty()) SetUserMID(mid);
    if (const auto dataVersion = VersionUtils::TryGetDataVersion()) SetDataVersion(*dataVersion);
}

void VersionStringBehaviour::SetDataVersion(const std::string& dataVersion) {
    // Enough to tell commits apart.
    Set(TitleVersionType::DataVersion, dataVersion.substr(0, 8));
}

void VersionStringBehaviour::Set(TitleVersionType type, std::string value) {
    if (!_versionInfoDic) return;
    (*_versionInfoDic)[type] = std::move(value);
    Refresh();
}

void VersionStringBehaviour::Refresh() {
    if (!_versionInfoDic) return;
    std::string lines;
    // The map is sorted by the enum, so the lines keep its order however late a value arrives.
    for (const auto& [type, value] : *_versionInfoDic) lines += EnumName(type) + ": " + value + "\n";
    SetText(_text, lines);
}

void VersionStringBehaviour::Describe(ComponentRecord<VersionStringBehaviour>& record) {
    using Self = VersionStringBehaviour;
    record.Fields<&Self::_text>();
    record.Injects<&Self::_loginManager>();
}

}
