#pragma once

#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"

namespace Nimb::Server {

// Somebody presses everything, and puts the game away or ends it whenever he likes. Whatever is wrong then is a failure
// of the test.
class HastyPlayTest : public WholeGameTest {
protected:
    // Over a bad one, calls are lost, refused, garbled and late, and the server crashes.
    enum class Line { Good, Bad };
    HastyPlayTest();

    void Play(Line line, PlayerStart start = PlayerStart::Village);

private:
    void PassTime();
    void Pass(Seconds time);
    void PutAway();
    void Disturb();
    void LookForFaults();
    void ComeHome();
    void End();
    void LetMonthsPass();

    Dice _dice;
    HastyPlayer _player;
    Line _line = Line::Good;
    PlayerStart _start = PlayerStart::Village;
};

}
