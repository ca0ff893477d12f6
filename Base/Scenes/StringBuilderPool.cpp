/*
 * Keeps emptied strings in a queue so that their memory is used again; Borrow takes the one that
 * has waited longest.
 */
#include "Base/Scenes/StringBuilderPool.h"

#include <deque>

namespace Nimb::Base::StringBuilderPool {

namespace {

std::deque<std::string>& Pool() {
    static std::deque<std::string> pool;
    return pool;
}

}

std::string Borrow() {
    if (Pool().empty()) {
        constexpr std::size_t usualSize = 256;
        std::string builder;
        builder.reserve(usualSize);
        return builder;
    }
    std::string builder = std::move(Pool().front());
    Pool().pop_front();
    return builder;
}

void Return(std::string builder) {
    // Removes the text but in practice keeps the capacity, which is what the next borrower gains.
    builder.clear();
    Pool().push_back(std::move(builder));
}

std::string ToStringAndReturn(std::string builder) {
    // The copy gets memory of its own, so the larger buffer can go back to the pool.
    std::string text(builder.data(), builder.size());
    Return(std::move(builder));
    return text;
}

}
