/*
 * Turns text with tags into runs of one style. Candidates between angle brackets are parsed first,
 * then matched into pairs, and what lacks a partner stays text. ParseRichText walks the pairs in
 * order, keeps a list of the tags open at that point, and writes a run wherever text stands
 * between them. Positions count units of the source, tags included.
 */
#include "Engine/Interface/RichText.h"

#include <algorithm>

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

using Kind = decltype(RichTextTag::Kind);

// The text between the angle brackets.
std::optional<RichTextTag> ParseTag(std::string_view text) {
    RichTextTag tag{};
    tag.IsClosing = text.starts_with('/');
    if (tag.IsClosing) text.remove_prefix(1);
    const std::size_t equals = text.find('=');
    const std::string_view name = text.substr(0, equals);
    const std::string_view value = equals == std::string_view::npos ? "" : text.substr(equals + 1);
    const bool wantsValue = !tag.IsClosing && (name == "size" || name == "color");
    // Refuses a missing value where one is needed and a value where none belongs: size alone, b=1
    // and /size=20 all fail here.
    if (wantsValue == value.empty()) return std::nullopt;
    if (name == "b") {
        tag.Kind = Kind::Bold;
    } else if (name == "i") {
        tag.Kind = Kind::Italic;
    } else if (name == "size") {
        tag.Kind = Kind::Size;
        const auto size = wantsValue ? ParseDouble(value) : 0;
        if (!size || *size < 0 || *size > 1000) return std::nullopt;
        tag.Size = static_cast<float>(*size);
    } else if (name == "color") {
        tag.Kind = Kind::Color;
        const auto color = wantsValue ? Color::TryParse(value) : Color::White;
        if (!color) return std::nullopt;
        tag.Color = *color;
    } else {
        return std::nullopt;
    }
    return tag;
}

std::vector<RichTextTag> FindAllTags(std::u16string_view text) {
    std::vector<RichTextTag> tags;
    for (std::size_t begin = text.find(u'<'); begin != std::u16string_view::npos; begin = text.find(u'<', begin + 1)) {
        const std::size_t end = text.find(u'>', begin);
        if (end == std::u16string_view::npos) break;
        auto tag = ParseTag(ToUtf8(text.substr(begin + 1, end - begin - 1)));
        // Goes on right behind this opening bracket, as a real tag may begin before the same
        // closing one.
        if (!tag) continue;
        tag->Begin = static_cast<int>(begin);
        tag->End = static_cast<int>(end) + 1;
        tags.push_back(*tag);
        begin = end;
    }
    return tags;
}

// Goes from the oldest open tag to the newest, so the last size or colour wins, while bold and
// italic add up.
TextRun StyleOf(const std::vector<RichTextTag>& open) {
    TextRun run;
    for (const RichTextTag& tag : open) {
        if (tag.Kind == Kind::Bold) run.IsBold = true;
        if (tag.Kind == Kind::Italic) run.IsItalic = true;
        if (tag.Kind == Kind::Size) run.Size = tag.Size;
        if (tag.Kind == Kind::Color) run.Color = tag.Color;
    }
    return run;
}

}

std::vector<RichTextTag> FindRichTextTags(std::u16string_view text) {
    const std::vector<RichTextTag> all = FindAllTags(text);
    std::vector<std::size_t> open;
    std::vector<bool> isPaired(all.size());
    for (std::size_t i = 0; i < all.size(); ++i) {
        if (!all[i].IsClosing) {
            open.push_back(i);
            continue;
        }
        // Takes the nearest open tag of the same kind and leaves the others open, so overlapping
        // pairs such as b, i, /b, /i both match.
        const auto partner =
            std::find_if(open.rbegin(), open.rend(), [&](std::size_t other) { return all[other].Kind == all[i].Kind; });
        if (partner == open.rend()) continue;
        isPaired[i] = isPaired[*partner] = true;
        open.erase(std::next(partner).base());
    }
    std::vector<RichTextTag> paired;
    for (std::size_t i = 0; i < all.size(); ++i) {
        if (isPaired[i]) paired.push_back(all[i]);
    }
    return paired;
}

std::vector<TextRun> ParseRichText(std::u16string_view text) {
    std::vector<TextRun> runs;
    std::vector<RichTextTag> open;
    int position = 0;
    // Uses the tags open so far, so it has to run before the list changes. A plain "a" and a bold
    // "c" give runs from 0 to 1 and from 4 to 5.
    const auto addUpTo = [&](int end) {
        if (end <= position) return;
        runs.push_back(StyleOf(open));
        runs.back().Begin = position;
        runs.back().End = end;
    };
    for (const RichTextTag& tag : FindRichTextTags(text)) {
        addUpTo(tag.Begin);
        position = tag.End;
        if (!tag.IsClosing) {
            open.push_back(tag);
            continue;
        }
        // The tags come in pairs, so a partner is found here and the erase needs no check.
        const auto partner =
            std::find_if(open.rbegin(), open.rend(), [&](const RichTextTag& other) { return other.Kind == tag.Kind; });
        open.erase(std::next(partner).base());
    }
    addUpTo(static_cast<int>(text.size()));
    return runs;
}

}
