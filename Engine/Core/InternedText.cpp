/*
 * Keeps one copy of each distinct text in a pool and hands out its address. Equal texts therefore
 * have equal addresses, which is what lets the keys compare by pointer alone.
 */
#include "Engine/Core/InternedText.h"

#include <mutex>
#include <shared_mutex>
#include <unordered_set>

namespace Nimb::Engine {

namespace {

// The transparent tag lets find take a string_view, so looking up a known text builds no string.
struct TextHash : std::hash<std::string_view> {
    using is_transparent = void;
};

// Tables are read on worker threads too. The pool outlives all static objects, since those may hold keys.
class TextPool {
public:
    const std::string* Intern(std::string_view text) {
        {
            std::shared_lock lock(_mutex);
            if (const auto found = _texts.find(text); found != _texts.end()) return &*found;
        }
        std::unique_lock lock(_mutex);
        // Another thread may have added the text between the two locks; emplace then returns the
        // existing entry. Entries of an unordered_set stay in place when it grows, so the
        // addresses remain valid.
        return &*_texts.emplace(text).first;
    }

    static TextPool& Instance() {
        static auto& pool = *new TextPool;
        return pool;
    }

private:
    std::shared_mutex _mutex;
    std::unordered_set<std::string, TextHash, std::equal_to<>> _texts;
};

const std::string emptyText;

}

InternedText::InternedText(std::string_view text) : _text(TextPool::Instance().Intern(text)) {}

InternedText::InternedText(const char* text) {
    if (text) *this = InternedText(std::string_view(text));
}

const std::string& InternedText::String() const { return _text ? *_text : emptyText; }

std::strong_ordering InternedText::operator<=>(const InternedText& other) const {
    if (_text == other._text) return std::strong_ordering::equal;
    if (!_text) return std::strong_ordering::less;
    if (!other._text) return std::strong_ordering::greater;
    return *_text <=> *other._text;
}

}
