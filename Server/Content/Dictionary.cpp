/*
 * Replaces English texts in play maps by those of one language, looked up by the whole English
 * text. A text without an entry stays as it is, so a partial language file works too. The overload
 * for a file tree parses each play map, translates it in place and writes it back.
 */
#include "Server/Content/Dictionary.h"

#include "Engine/Records/Json.h"

namespace Nimb::Server {

Dictionary::Dictionary(const std::filesystem::path& folder, const std::string& language) {
    const std::filesystem::path file = folder / (language + ".json");
    if (std::filesystem::exists(file)) _texts = Json::Read<std::map<std::string, std::string>>(ReadFile(file));
}

std::string Dictionary::Translate(const std::string& english) const {
    const auto found = _texts.find(english);
    return found == _texts.end() ? english : found->second;
}

void Dictionary::Translate(PlayMapPacked& map) const {
    const auto translateNames = [this](auto& things) {
        for (auto& thing : things) thing.Name = Translate(thing.Name);
    };
    const auto translateRules = [&](std::optional<PlayRuleSetPacked>& rules) {
        if (!rules) return;
        translateNames(rules->Constants);
        for (PlayConstantPacked& constant : rules->Constants) {
            // Constants of another type keep their content, even if it happens to equal an English
            // text.
            if (constant.ConstType == "Text") constant.Content = Translate(constant.Content);
        }
    };
    translateNames(map.GlobalVariables);
    translateNames(map.PlayerScores);
    translateNames(map.Events);
    for (PlayScenePacked& scene : map.Scenes) {
        translateRules(scene.RuleSet);
        translateNames(scene.Stocks);
        for (PlayPropStockPacked& stock : scene.Stocks) translateRules(stock.RuleSet);
    }
}

FileTree Dictionary::Translate(FileTree files) const {
    for (auto& [path, text] : files) {
        // Without texts, no map is parsed and each file keeps its exact bytes. This has to run
        // before CompleteFiles, which replaces the .json maps by packed ones that this test passes
        // over.
        if (_texts.empty() || !path.starts_with("PlayMaps/") || !path.ends_with(".json")) continue;
        auto map = Json::Read<PlayMapPacked>(text);
        Translate(map);
        text = Json::Write(map);
    }
    return files;
}

}
