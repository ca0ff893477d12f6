#include "Server/Tests/HastyPlayTest.h"

namespace Nimb::Server {

// The log tells what he does. More of it, by another player:
//     build/tests/bin/Server.Tests --gtest_filter=HastyPlay.InTheVillage --acts 5000 --seed 7
using HastyPlay = HastyPlayTest;

TEST_F(HastyPlay, InTheVillage) { Play(Line::Good); }
TEST_F(HastyPlay, OverABadLine) { Play(Line::Bad); }
TEST_F(HastyPlay, FromNothing) { Play(Line::Good, PlayerStart::EmptyLand); }

}
