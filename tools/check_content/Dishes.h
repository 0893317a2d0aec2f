#pragma once
// What a dish needs outside its recipe's file, and would lack in silence: a booth that opens, a spoken name, a title
// for its sheet and names for what that tells of, a sign on the curtain, and friends who order it.

class Faults;
class Texts;

void CheckDishes(Texts& texts, Faults& faults);
