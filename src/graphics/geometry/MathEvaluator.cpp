/*
 * Evaluates a text equation in two passes: ConvertInfixToPostfix reorders it so that operators
 * stand behind their numbers, and EvaluatePostFix runs over that text with a stack of floats. The
 * blank after each token is the contract between the two, since it separates neighbouring numbers
 * and tells a minus operator from a sign. Nothing is kept between calls.
 */
#include "graphics/geometry/MathEvaluator.h"

#include "engine/base/Log.h"

#include <cmath>
#include <stdexcept>
#include <utility>
#include <vector>

static bool IsPartOfNumber(char c) {
    return (c >= '0' && c <= '9') || c == '.';
}

static int GetPrecedence(char op) {
    return op == '^' ? 2 : op == '*' || op == '/' ? 1 : 0;
}

// Equal ranks count as first, which is what groups from the left: "8 - 3 - 2" becomes "8 3 - 2 - "
// and gives 3.
bool MathEvaluator::ComparePrecedence(char top, char next) {
    return GetPrecedence(top) >= GetPrecedence(next);
}

std::string MathEvaluator::ConvertInfixToPostfix(std::string_view infix) {
    std::string postfix, number, operators;
    auto write = [&postfix](std::string_view token) {
        if (!token.empty()) postfix.append(token) += ' ';
    };
    auto writeOperator = [&] {
        write({&operators.back(), 1});
        operators.pop_back();
    };
    for (char c : infix) {
        if (c == ',') c = '.';
        if (c == ' ') continue;
        // With no number begun, a minus is a sign: in "2*-3" the star has just ended the 2, so
        // "-3" becomes one number.
        if (IsPartOfNumber(c) || (c == '-' && number.empty())) {
            number += c;
            continue;
        }
        write(std::exchange(number, {}));
        if (c == '(') {
            operators += c;
        } else if (c == ')') {
            while (!operators.empty() && operators.back() != '(')
                writeOperator();
            if (!operators.empty()) operators.pop_back();
        } else if (IsValidOperator(c)) {
            // A parenthesis has rank 0 as plus does, so the rank alone wouldn't stop the loop at
            // it.
            while (!operators.empty() && operators.back() != '(' && ComparePrecedence(operators.back(), c))
                writeOperator();
            operators += c;
        }
    }
    write(number);
    // An unclosed parenthesis ends up in the text too, where EvaluatePostFix passes over it:
    // "(2+3" becomes "2 3 + ( " and gives 5.
    while (!operators.empty())
        writeOperator();
    return postfix;
}

float MathEvaluator::EvaluatePostFix(std::string_view postfix) {
    std::vector<float> values;
    auto take = [&values] {
        if (values.empty()) throw std::invalid_argument("An equation lacks a number.");
        const float value = values.back();
        values.pop_back();
        return value;
    };
    std::string number;
    auto endNumber = [&] {
        if (number.empty()) return;
        if (const auto value = Engine::Text::ToFloat(number))
            values.push_back(*value);
        else
            Engine::Log::Error("Equation invalid: {0} is not a float!", number);
        number.clear();
    };
    for (size_t i = 0; i < postfix.size(); ++i) {
        const char c = postfix[i];
        const bool isSign = c == '-' && number.empty() && i + 1 < postfix.size() && postfix[i + 1] != ' ';
        if (IsPartOfNumber(c) || isSign) {
            number += c;
            continue;
        }
        endNumber();
        if (!IsValidOperator(c)) continue;
        // The right operand lies on top, so it is taken first: "7 2 - " takes 2, then 7, and gives
        // 5.
        const float next = take(), previous = take();
        values.push_back(ApplyOperator(next, previous, c));
    }
    endNumber();
    return take();
}

float MathEvaluator::ApplyOperator(float operandNext, float operandPrevious, char op) {
    switch (op) {
    case '*':
        return operandPrevious * operandNext;
    case '+':
        return operandPrevious + operandNext;
    case '-':
        return operandPrevious - operandNext;
    case '^':
        return std::pow(operandPrevious, operandNext);
    case '/':
        if (operandNext != 0.0f) return operandPrevious / operandNext;
        Engine::Log::Error("Divide by Zero!!! Common!");
        return -1.0f;
    default:
        return -1.0f;
    }
}
