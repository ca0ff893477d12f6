#pragma once

namespace Nimb::Game {

// Which of the two arrows beside a page are there.
enum class PageArrows { None, Previous, Next, Both };

constexpr PageArrows ArrowsBeside(int page, int pageCount) {
    const bool hasPrevious = page > 0, hasNext = page + 1 < pageCount;
    if (hasPrevious) return hasNext ? PageArrows::Both : PageArrows::Previous;
    return hasNext ? PageArrows::Next : PageArrows::None;
}

}
