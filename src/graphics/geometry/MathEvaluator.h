#pragma once
// Works out a text such as "2 * (3 + 4)". It knows numbers, + - * / ^ and parentheses; "^" binds most and all of them
// group from the left. Blanks don't end a number, a comma is a point, and other characters are passed over.

#include <string>
#include <string_view>

class MathEvaluator {
public:
    // An equation that lacks numbers throws.
    static float EvaluateEquation(std::string_view equation) {
        return EvaluatePostFix(ConvertInfixToPostfix(equation));
    }

    // "2 3 4 + * ": operators behind their numbers, each followed by a blank.
    static std::string ConvertInfixToPostfix(std::string_view infix);
    static float EvaluatePostFix(std::string_view postfix);

    static bool IsValidOperator(char op) { return std::string_view("*+-/^").find(op) != std::string_view::npos; }
    // Whether the first one is worked out before the next one.
    static bool ComparePrecedence(char top, char next);
    // -1 for a division by zero, with an error in the log.
    static float ApplyOperator(float operandNext, float operandPrevious, char op);
};
