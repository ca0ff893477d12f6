#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Data/LocalizedUi/Fwd.h"

namespace Nimb::Data {

struct LocalizerMeta {
    std::vector<std::string> FeatureTemplateRelativePaths, CommonTemplatesRelativePaths, ExcludeScenes;

    static void Describe(Record<LocalizerMeta>& record);
};

// Which templates and scenes the translating tools look at. The game itself does not need it.
class LocalizerMetaSettings {
public:
    // Throws a FileNotFoundException when there is no such data.
    explicit LocalizerMetaSettings(const PathTranslator& pathTranslator);

    // What the paths of templates begin with: first those of single features, then those that features share.
    std::vector<std::string> GetLocalizedTemplatePaths() const;
    const std::vector<std::string>& GetExcludedScenes() const { return _meta.ExcludeScenes; }

    // The namespace for the texts of a template: its feature's folder, "Common" for a shared one, nothing for all
    // others. Throws an ArgumentException for a path that ends before it names a feature.
    std::optional<std::string> TryGetParentPath(std::string_view path) const;

private:
    LocalizerMeta _meta;
};

}
