#pragma once

#include <functional>
#include <random>
#include <vector>

#include "Server/Fwd.h"

namespace Nimb::Server {

// Each of the server's threads has its own.
std::mt19937& Luck();
// What a player draws by luck, each choice as likely as its weight is great. Throws a Refusal when there is nothing.
std::size_t Draw(const std::vector<int>& weights);

template <class Choice>
const Choice& Draw(const std::vector<Choice>& choices, const std::function<int(const Choice&)>& weigh) {
    std::vector<int> weights;
    for (const Choice& choice : choices) weights.push_back(weigh(choice));
    return choices[Draw(weights)];
}

}
