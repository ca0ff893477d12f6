/*
 * Loads one record of path prefixes when constructed and answers from it, without going back to
 * the disk. A path is compared with the prefixes of features before the shared ones, so one that
 * fits both counts as a feature's.
 */
#include "Data/LocalizedUi/LocalizerMetaSettings.h"

#include "Data/Files/FileUtils.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Data {

namespace {

// Slashes in front are skipped, so "/Shop/Panel" gives "Shop". Without a further slash the count
// is huge, and substr stops at the end of the text: "/Shop" gives "Shop" too.
std::string FirstFolder(std::string_view path) {
    const std::size_t begin = path.find_first_not_of('/');
    if (begin == std::string_view::npos) throw ArgumentException("The path names no template of a feature.");
    return std::string(path.substr(begin, path.find('/', begin) - begin));
}

}

void LocalizerMeta::Describe(Record<LocalizerMeta>& record) {
    using Self = LocalizerMeta;
    record.Fields<&Self::FeatureTemplateRelativePaths, &Self::CommonTemplatesRelativePaths, &Self::ExcludeScenes>();
}

LocalizerMetaSettings::LocalizerMetaSettings(const PathTranslator& pathTranslator)
    : _meta(FileUtils::LoadJson<LocalizerMeta>(pathTranslator, "Localization/_LocalizerMeta")) {}

std::vector<std::string> LocalizerMetaSettings::GetLocalizedTemplatePaths() const {
    std::vector<std::string> paths = _meta.FeatureTemplateRelativePaths;
    paths.insert(paths.end(), _meta.CommonTemplatesRelativePaths.begin(), _meta.CommonTemplatesRelativePaths.end());
    return paths;
}

std::optional<std::string> LocalizerMetaSettings::TryGetParentPath(std::string_view path) const {
    for (const std::string& prefix : _meta.FeatureTemplateRelativePaths) {
        if (path.starts_with(prefix)) return FirstFolder(path.substr(prefix.size()));
    }
    for (const std::string& prefix : _meta.CommonTemplatesRelativePaths) {
        if (path.starts_with(prefix)) return "Common";
    }
    return std::nullopt;
}

}
