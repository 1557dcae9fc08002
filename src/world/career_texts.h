// The words of the career panel.
#pragma once
#include <string>

#include "frame/text8.h"

namespace tavrelo {

// What sponsors give: their letters promise the same.
inline constexpr text8 free_dyno_label{"Dinamômetro grátis",    "Free dyno",           "Dinamómetro gratis",
                                       "Dinamometro gratis",    "Dynamomètre gratuit", "免费测功机",
                                       "Бесплатный динамометр", "ダイナモメーター無料"};
inline constexpr text8 free_gas_label{"Gasolina grátis",  "Free gas", "Gasolina gratis",   "Benzina gratis",
                                      "Essence gratuite", "免费汽油", "Бесплатный бензин", "ガソリン無料"};
inline constexpr text8 fast_delivery_label{"Entrega rápida",   "Fast delivery", "Entrega rápida",   "Consegna rapida",
                                           "Livraison rapide", "快速配送",      "Быстрая доставка", "速達"};
inline constexpr text8 free_delivery_label{
    "Entrega grátis",     "Free delivery", "Entrega gratis",      "Consegna gratis",
    "Livraison gratuite", "免费配送",      "Бесплатная доставка", "配送無料"};
inline constexpr text8 no_benefit_label{"Nenhum", "None", "Ninguna", "Nessuno", "Aucun", "无", "Нет", "なし"};

struct CareerTexts {
    text8 fechar, titulo;
    text8 nome, genero, anonimo, dinheiro, moral, dias, vitorias, derrotas;  // labels, each before its value
    text8 homem, mulher, nao, sim;
    text8 principal, patrocinio, history;  // tabs

    text8 camp_titulo;
    text8 camp[9];  // wins in: ASC, ADL, CP, CM, CAB, A69, A33, ARMA, B7

    text8 patro_header, patro_empresa, patro_satisfacao, bonus_corrida, bonus_camp, bonus_multa, beneficio;
    text8 benef[8];  // by sponsor
    text8 obrig, sem_patro;
    text8 romper, renovar, msg_renovar, temp_renov;
    text8 confirm_titulo, confirm_multa, conf_sim, conf_nao;

    text8 hist_start, hist_cont, prologo, capitulo;
};
extern const CareerTexts career_txt;

std::string to_roman(int number);  // 1 to 89; empty from 0 down

}  // namespace tavrelo
