/*
 * Holds the one theme that the whole interface shares, read from a JSON resource, and lists for
 * the reader which fields it has.
 */
#include "Engine/Interface/Theme.h"

#include <fstream>
#include <sstream>

#include "Engine/Core/ResourceFiles.h"
#include "Engine/Records/Json.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

const Theme& Theme::Current() {
    // The file is read at the first call. Each later call returns the same constant object, so
    // changes to the file are seen only by a new run of the program.
    static const Theme theme = [] {
        std::ostringstream text;
        text << std::ifstream(FindResource("Themes/Default.json")).rdbuf();
        return Json::Read<Theme>(text.str());
    }();
    return theme;
}

void Theme::Describe(Record<Theme>& record) {
    using Self = Theme;
    record.Fields<&Self::FontFamily, &Self::Background, &Self::Panel, &Self::Surface, &Self::Text, &Self::MutedText,
                  &Self::Primary, &Self::PrimaryText, &Self::Accent, &Self::Danger, &Self::Shade, &Self::Shadow,
                  &Self::HoverTint, &Self::PressTint, &Self::DisabledTint, &Self::SmallText, &Self::NormalText,
                  &Self::LargeText, &Self::TitleText, &Self::PanelRadius, &Self::ControlRadius, &Self::SmallRadius,
                  &Self::SmallSpace, &Self::NormalSpace, &Self::LargeSpace, &Self::ControlHeight, &Self::FadeTime>();
}

}
